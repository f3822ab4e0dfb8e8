using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class WindowPartTests : IDisposable
{
    private readonly World _world = new();
    private readonly SceneObject _screen = new("screen");

    public void Dispose()
    {
        UIManager.ResetStatic();
        UIContainer.ResetStatic();
        HUDRoot.ResetStatic();
        Gestures.Enabled = true;
        _world.Dispose();
    }

    [Theory]
    [InlineData(typeof(CommonBgComponent), true, false)]
    [InlineData(typeof(CommonBgComponent), true, true)]
    [InlineData(typeof(CommonBgComponent), false, false)]
    [InlineData(typeof(BlurBgComponent), true, false)]
    [InlineData(typeof(BlurBgComponent), true, true)]
    public void The_world_rests_exactly_while_a_background_with_a_picture_is_shown(Type type, bool hasPicture, bool isDestroyed)
    {
        EngineObject.Copy(BuiltInAssets.Load<SceneObject>("UI/UIContainer")!);
        var world = Child<Camera>(new SceneObject("CameraContainer"));
        world.SceneObject.Name = "LogicMainCamera";
        _screen.SetActive(false);
        var picture = Child<TextureWidget>();
        type.GetField("uiTex")!.SetValue(_screen.AddComponent(type), picture);
        if (hasPicture) picture.mainTexture = Texture2D.White;
        _screen.SetActive(true);
        Assert.Equal((!hasPicture, !hasPicture), (world.Enabled, Gestures.Enabled));
        if (isDestroyed) _screen.DestroyNow();
        else _screen.SetActive(false);
        Assert.Equal((true, true), (world.Enabled, Gestures.Enabled));
    }

    [Fact]
    public void A_strip_announces_each_new_tab_to_its_own_items_and_slides_back_to_its_place()
    {
        BaseTabNew strip = Strip(), other = Strip();
        List<int> chosen = [];
        List<BaseTabNewData> tabs = [new() { Text = "a" }, new() { Text = "b" }];
        strip.InitTab(null, "", [], 0, null, null, null);
        strip.InitTab(null, "", tabs, 0, chosen.Add, null, null);
        other.InitTab(null, "", tabs, 0, null, null, null);
        strip.GetTabByIndex(1)!.SceneObject.Send("OnClick");
        strip.SetTab(1);
        _world.Step(30);
        Assert.Equal([1], chosen);
        Assert.Equal([false, true, true, false], new[] { strip, other }.SelectMany(Selections));
        Assert.Equal(0, strip.height_widget.Transform.LocalPosition.X);

        static IEnumerable<bool> Selections(BaseTabNew of) =>
            of.GridTab.GetComponentsInChildren<BaseTabNewItem>().Select(static item => item.Select.SceneObject.ActiveSelf);
    }

    private T Child<T>(SceneObject? parent = null) where T : Component, new() => WidgetMath.AddChild(parent ?? _screen).AddComponent<T>();

    private BaseTabNew Strip()
    {
        var strip = Child<BaseTabNew>();
        strip.Title = Child<BaseTitle>();
        strip.GridTab = Child<Grid>();
        strip.GridLine = Child<Grid>();
        strip.height_widget = Child<Widget>();
        (strip.Title.Icon, strip.Line) = (Child<SpriteWidget>(), Child<Widget>().Transform);
        strip.Tab = EngineObject.Copy(BuiltInAssets.Load<SceneObject>("UI/Parts/Tab")!).GetComponent<BaseTabNewItem>()!;
        return strip;
    }
}
