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
        fit.LeftTarget = left;
        fit.RightTarget = right;
        fit.LeftAdd = leftAdd;
        fit.RightAdd = rightAdd;
        fit.TopTarget = FitWidget.HeightTarget.Center;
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
    public void Two_fingers_zoom_from_their_second_frame_on_and_hold_the_drag_meanwhile()
    {
        var zoom = _ui.Touchable(0, 0, 600, 600).AddComponent<PinchZoomComponent>();
        (zoom.colliderGo, zoom.scaleGo) = (zoom.SceneObject, Interface.Add(zoom.Transform));
        zoom.dragScrollView = zoom.AddComponent<DragScrollView>();
        _ui.Step();
        _ui.Pinch(100);
        _ui.Pinch(200);
        Assert.Equal(1.5f, zoom.scaleGo.Transform.LocalScale.X, 0.001f);
        Assert.False(zoom.dragScrollView.Enabled);
        _ui.Up();
        _ui.Step();
        Assert.True(zoom.dragScrollView.Enabled);
    }

    [Fact]
    public void A_canvas_skin_finds_its_parts_by_key_and_refuses_an_unknown_kind()
    {
        var skin = new SceneObject().AddComponent<BehaviourSkin>();
        var image = new SceneObject().AddComponent<CanvasImage>();
        BehaviourSkin.Data known = new() { Key = "face", type = nameof(CanvasImage), Value = image.SceneObject };
        skin.needChgList = [known, new() { Key = "other", type = "Odd", Value = image.SceneObject }];
        skin.needChgList.ForEach(static row => row.SetComponentValue());
        Assert.Same(image, known.ComponentValue);
        Assert.Same(image, skin.FindChildComponent<CanvasImage>("other"));
        Assert.Contains("Odd  should be included!", Assert.Single(_ui.Errors));
        skin.ClearData();
        Assert.Null(skin.FindChild("face"));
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
