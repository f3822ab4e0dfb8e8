using System;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Widgets;
using Xunit;
using static Cinderhold.FitWidget.WidthTarget;

namespace Cinderhold.Tests.Ui;

public sealed class WidgetEffectTests : IDisposable
{
    private readonly Interface _ui = new(1624, 750);

    public void Dispose()
    {
        _ui.Dispose();
        RunTimer.ResetStatic();
    }

    [Theory]
    [InlineData(LeftScreen, RightScreen, 20, -20, 1584, 0)]
    [InlineData(LeftUIRoot, RightScreen, 0, 0, 1479, 72.5f)]
    [InlineData(LeftScreen, LeftUIRoot, 0, 0, 145, -739.5f)]
    [InlineData(RightScreen, RightScreen, -100, 0, 100, 762)]
    [InlineData(Center, LeftScreen, 0, 0, 10, 0)] // refused
    public void A_widget_is_fitted_between_lines_of_the_screen(
        FitWidget.WidthTarget left, FitWidget.WidthTarget right, int leftAdd, int rightAdd, int width, float x)
    {
        var widget = _ui.Widget<Widget>(0, 0, 10, 10);
        widget.SceneObject.SetActive(false);
        var fit = widget.AddComponent<FitWidget>();
        (fit.LeftTarget, fit.RightTarget, fit.LeftAdd, fit.RightAdd, fit.TopTarget) =
            (left, right, leftAdd, rightAdd, FitWidget.HeightTarget.Center);
        widget.SceneObject.SetActive(true);
        Assert.Equal((width, 375, new Vector3(x, -187.5f, 0)), (widget.width, widget.height, widget.Transform.LocalPosition));
    }

    [Fact]
    public void The_wheel_zooms_within_the_limits_and_only_over_the_content()
    {
        var zoom = _ui.Touchable(0, 0, 400, 400).AddComponent<PinchZoomComponent>();
        (zoom.colliderGo, zoom.scaleGo) = (zoom.SceneObject, Interface.Add(zoom.Transform));
        _ui.Step();
        _ui.Wheel(700, 0, 1);
        Assert.Equal(1, zoom.scaleGo.Transform.LocalScale.X);
        _ui.Wheel(0, 0, 100);
        Assert.Equal(2, zoom.scaleGo.Transform.LocalScale.X);
    }

    [Fact]
    public void Materials_are_swapped_once_and_back_and_a_renderer_gets_its_own_tiling()
    {
        var renderer = new SceneObject().AddComponent<MeshRenderer>();
        Material own = new("Engine/Sprite"), other = new("Engine/Sprite");
        renderer.SharedMaterial = own;
        var swap = renderer.AddComponent<ModelMaterialReplaceComponent>();
        swap.renderers = [new() { renderer = renderer, replaceMaterials = [other] }];
        swap.ExchangeMaterial(true);
        swap.ExchangeMaterial(true);
        Assert.Same(other, renderer.SharedMaterial);
        swap.ExchangeMaterial(false);
        Assert.Same(own, renderer.SharedMaterial);

        renderer.AddComponent<TextureTilingOffsetAdjustor>().TilingOffsetName = "_MainTex_ST";
        _ui.Step();
        Assert.True(renderer.HasPropertyBlock);
    }

    [Fact]
    public void A_canvas_skin_lends_frames_while_it_is_active_and_asked()
    {
        new SceneObject().AddComponent<RunTimer>();
        var skin = new SceneObject().AddComponent<BehaviourSkin>();
        var calls = 0;
        void Count() => calls++;
        skin.OnUpdateEvent += Count;
        skin.OnUpdateEvent += Count;
        skin.OnUpdateEvent -= Count;
        _ui.Step(2);
        skin.SceneObject.SetActive(false);
        _ui.Step();
        skin.SceneObject.SetActive(true);
        skin.OnDestoryEvent += () => calls += 10;
        skin.SceneObject.DestroyNow();
        _ui.Step();
        Assert.Equal(12, calls);
    }
}
