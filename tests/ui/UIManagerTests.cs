/*
 * Checks the manager of the interface layers: fitting the design to the window, hiding and showing
 * layers, and the input lock. Build puts a small hierarchy together by hand; tests then change
 * Screen or call the manager and read sizes and places back. Window size, notch type and the
 * singletons are static, so the old settings are kept in fields at construction and put back in
 * Dispose.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class UIManagerTests : IDisposable
{
    private readonly World _world = new();
    private readonly (int, int) _size = (Screen.Width, Screen.Height);
    private readonly int _notch = Settings.screenNotchType;

    public void Dispose()
    {
        UIManager.ResetStatic();
        UIContainer.ResetStatic();
        _world.Dispose();
        Screen.SetSize(_size.Item1, _size.Item2);
        Settings.screenNotchType = _notch;
    }

    private UIManager Build()
    {
        Settings.screenNotchType = 0;
        // The holder stays inactive until its fields are filled, so that the manager wakes with
        // root, camera and layers in place.
        var holder = new SceneObject("UIContainer", active: false);
        var manager = holder.AddComponent<UIManager>();
        manager.uiRoot = Child(holder, "UIRoot").AddComponent<WidgetRoot>();
        manager.uiCamera = Child(manager.uiRoot.SceneObject, "UICamera").AddComponent<Camera>();
        // The names must match public fields of UIManager, since GetField finds no others by
        // default.
        foreach (string layer in (string[])["uiLayer", "popLayer", "effectLayer", "sceneLayer"])
            typeof(UIManager).GetField(layer)!.SetValue(manager, Child(manager.uiRoot.SceneObject, layer).AddComponent<Panel>());
        holder.SetActive(true);
        return manager;
    }

    private static SceneObject Child(SceneObject above, string name)
    {
        var child = new SceneObject(name);
        child.Transform.SetParent(above.Transform, keepWorldPlacement: false);
        return child;
    }

    /// <summary>
    /// In the last row 2048 * 9 / 16 is 1152, three quarters of 1536. The interface still measures
    /// the whole window: 1536 * 1920 / 2048 = 1440.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 1080, 1920, 1)]
    [InlineData(1080, 2400, 1080, 2400, 1)]
    [InlineData(1536, 2048, 1440, 1920, 0.75f)] // a column of 9 : 16 in the middle
    public void The_design_fits_every_window_also_when_its_size_changes(int width, int height, int uiWidth, int uiHeight, float column)
    {
        // Starting from a wide window makes the sizes below come from the change and not from
        // Build.
        Screen.SetSize(1920, 1080);
        var manager = Build();
        Screen.SetSize(width, height);
        Assert.Equal((uiWidth, uiHeight, column), (manager.uiWidth, manager.uiHeight, manager.uiCamera.ViewportRect.Width));
    }

    [Fact]
    public void What_was_fitted_to_the_window_is_fitted_again_when_that_changes()
    {
        Screen.SetSize(1080, 1920);
        var manager = Build();
        var top = Child(manager.uiLayer.SceneObject, "top");
        top.AddComponent<TopAnchorAdapter>();
        top.AddComponent<ParticleAdapter>().particles = [top.Transform];
        _world.Step();
        Assert.Equal((0, 1), (top.Transform.LocalPosition.Y, top.Transform.LocalScale.X));
        Screen.SetSize(1080, 2400);
        // The scale is 1920 / 2400 = 0.8. Going back afterwards must give the first values again,
        // so repeated fitting may not add up.
        Assert.Equal((217, 0.8f), (top.Transform.LocalPosition.Y, top.Transform.LocalScale.X));
        Screen.SetSize(1080, 1920);
        Assert.Equal((0, 1), (top.Transform.LocalPosition.Y, top.Transform.LocalScale.X));
    }

    [Fact]
    public void Layers_come_back_when_everyone_who_hid_them_shows_them_again()
    {
        var manager = Build();
        var told = new List<string>();
        manager.beforeHideMainUI += () => told.Add("hide");
        manager.beforeShowMainUI += () => told.Add("show");
        UIManager.HideMainUI();
        UIManager.HideMainUI();
        UIManager.ShowMainUI();
        // Two hides need two shows, so after the first show the layer is still away; even so, both
        // events are told once.
        Assert.Equal(UIConst.UI_LAYER_INVISIBLE_POSITION, manager.uiLayer.Transform.LocalPosition);
        UIManager.ShowMainUI();
        Assert.Equal(UIConst.UI_LAYER_VISIBLE_POSITION, manager.uiLayer.Transform.LocalPosition);
        Assert.Equal(["hide", "show"], told);

        UIManager.ShowPopUI(); // without a hide before it
        UIManager.HidePopUI();
        Assert.Equal(Vector3.Zero, manager.popLayer!.Transform.LocalPosition);
    }

    [Fact]
    public void The_input_lock_holds_until_the_last_caller_lets_go()
    {
        var manager = Build();
        manager.Lock("a");
        manager.Lock("a");
        manager.Lock("b");
        var cover = SceneObject.Find("LockObj")!;
        manager.Unlock("a");
        // Holders are kept by name and not counted: "a" locks twice and lets go once. A name that
        // holds no lock changes nothing, so "b" alone keeps the cover up.
        manager.Unlock("nobody");
        Assert.True(cover.ActiveSelf);
        manager.Unlock("b");
        Assert.False(cover.ActiveSelf);
    }
}
