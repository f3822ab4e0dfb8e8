/*
 * Copies the UIContainer asset into a fresh world and works on it through UIManager.instance:
 * fitting to the window, hidden layers, the input lock, notches and the message box. Tests change
 * the size or open something, step _world so that the layout follows, and then read places and
 * sizes. Touches are fed frame by frame through Tap.
 */
using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Ui;

/// <summary>Tests the root of the interface from the game's content.</summary>
public sealed class UIRootTemplateTests : IDisposable
{
    private readonly World _world = new();

    public UIRootTemplateTests() => EngineObject.Copy(BuiltInAssets.Load<SceneObject>("UI/UIContainer")!);

    public void Dispose()
    {
        UIManager.ResetStatic();
        UIContainer.ResetStatic();
        HUDRoot.ResetStatic();
        Assert.Empty(_world.Errors);
        _world.Dispose();
        // Some tests count on 1080 by 1920 without setting it, so the size has to be put back.
        Screen.SetSize(1080, 1920);
    }

    [Fact]
    public void What_hangs_on_a_hidden_layer_stays_out_of_sight_when_the_window_changes()
    {
        var manager = UIManager.instance!;
        var screen = new SceneObject("screen").AddComponent<Widget>();
        UIManager.AddUIChild(screen.SceneObject, autoAnchor: true);
        _world.Step();
        Assert.Equal((1080, 1920), (screen.width, screen.height));

        UIManager.HideMainUI();
        // Both changes of size come while the layer is hidden. The screen must stay away, at a
        // world Y above 4, and have its new size and place once it is shown.
        Screen.SetSize(1920, 1080);
        _world.Step(2);
        Assert.True(screen.Transform.Position.Y > 4);
        Screen.SetSize(1080, 2400);
        UIManager.ShowMainUI();
        _world.Step(2);
        Assert.Equal((1080, 2400), (screen.width, screen.height));
        Assert.True(Vector2.Zero.Near(screen.Transform.Position.XY()));
        Assert.NotNull(manager.loadingComponent);
    }

    [Theory]
    [InlineData(350, 1150)]
    [InlineData(1280, 800)]
    public void The_screen_is_as_wide_as_the_interface(int width, int height)
    {
        Screen.SetSize(width, height);
        _world.Step(2);
        // The interface keeps a width of 1080 in a narrow and in a wide window; the range leaves
        // room for rounding up.
        Assert.InRange(UiUtils.screenWidth, 1080, 1081);
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1600, 900)]
    public void No_touch_gets_through_the_input_lock(int width, int height)
    {
        Screen.SetSize(width, height);
        var manager = UIManager.instance!;
        int answers = 0;
        manager.ShowCommonPopupView(new() { ConfirmKey = "Yes", OnConfirmButtonAction = () => answers++ });
        _world.Step(2);
        var place = manager.uiCamera.WorldToScreen(manager.CommonPopup.MidButton.Transform.Position).XY();
        manager.Lock("test");
        Tap(place);
        Assert.Equal(0, answers);
        manager.Unlock("test");
        // The same tap without the lock proves that the place does hit the button, so the zero
        // above was the work of the lock.
        Tap(place);
        Assert.Equal(1, answers);
    }

    private void Tap(Vector2 place)
    {
        // Two frames down and two up, with a step after each, so that press and release are seen
        // in separate frames.
        foreach (bool isDown in (bool[])[true, true, false, false])
        {
            Input.Feed(new InputFrame { Pointer = place, PointerDown = isDown });
            _world.Step();
        }
    }

    [Fact]
    public void Screens_keep_clear_of_a_notch_which_is_filled_between_battles()
    {
        var manager = UIManager.instance!;
        (manager.SafeAreaTopOffset, manager.SafeAreaBottomOffset) = (100, 40);
        manager.AdaptScreen();
        manager.SetSafeAreaTextureEnable(true);
        var screen = new SceneObject("screen").AddComponent<Widget>();
        UIManager.AddUIChild(screen.SceneObject, autoAnchor: true);
        _world.Step(2);
        // 1920 - 100 - 40 leaves 1780, and the middle moves by (40 - 100) / 2 = -30.
        Assert.Equal((1780, -30), (screen.height, (int)MathF.Round(screen.Transform.LocalPosition.Y)));
        var fillers = manager.safeAreaLayer!.GetComponentsInChildren<TextureWidget>();
        Assert.Equal([("TopBG", 1080, 100), ("BottomBG", 1080, 40)], fillers.Select(filler => (filler.Name, filler.width, filler.height)));
        // The fillers are centred on their strips: 960 - 100 / 2 = 910 and -960 + 40 / 2 = -940.
        Assert.Equal([910, -940], fillers.Select(filler => MathF.Round(filler.Transform.LocalPosition.Y)));
    }

    [Fact]
    public void The_message_box_has_one_button_or_two()
    {
        int answers = 0;
        UIManager.instance!.ShowCommonPopupView(new()
        {
            ConfirmKey = "Yes",
            CancelKey = "No",
            ShowCancelButton = true,
            OnConfirmButtonAction = () => answers++
        });
        var box = UIManager.instance.CommonPopup;
        Assert.True(box.ConfirmButton.ActiveSelf && box.CancelButton.ActiveSelf && !box.MidButton.ActiveSelf);
        UIManager.instance.ShowCommonPopupView(new() { ConfirmKey = "Yes", ShowLogButton = true, OnConfirmButtonAction = () => answers++ });
        Assert.True(!box.ConfirmButton.ActiveSelf && box.MidButton.ActiveSelf);
        // Clicks on the log button must neither answer nor close the box; the one answer below
        // comes from the middle button.
        for (int i = 0; i < 19; i++) box.LogButton.Send("OnClick");
        Assert.True(box.SceneObject.ActiveSelf);
        box.MidButton.Send("OnClick");
        Assert.Equal((1, false), (answers, box.SceneObject.ActiveSelf));
    }
}
