/*
 * Closes, hides or refills something while an earlier change to it is still under way, and checks
 * what is left: the places of list rows, the events and depths of a popup, the scale of a button.
 * The list test gets its stage from ListStage, while the other two build their own stack or page
 * and dispose it themselves.
 */
using System;
using System.Linq;
using Cinderhold.Engine;
using Tessary.UiEx;
using Xunit;

namespace Cinderhold.Tests.Ui;

/// <summary>Popups, buttons and lists that are closed or filled again within one frame.</summary>
public sealed class SameFrameTests : ListStage
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_list_that_is_emptied_and_filled_in_one_click_begins_at_its_top(bool isReusing)
    {
        var list = List(isReusing, 8);
        // The event and Dispose are reached through the concrete type, so whichever kind List made
        // gets the same handler.
        if (list is BaseListComponent perRow) perRow.onItemEvent += (_, name, _) => Renew(name, perRow.Dispose);
        if (list is ReuseAbtractListComponent reusing) reusing.onItemEvent += (_, name, _) => Renew(name, reusing.Dispose);
        Ui.Step(2);
        Ui.Tap(200, -250);
        Ui.Step(2);
        // Three new rows stand 100 apart from 0 down; sorting the places makes the order of the
        // components irrelevant.
        Assert.Equal([0f, -100f, -200f],
            list.GetComponentsInChildren<ScriptViewSkin>().Select(static row => row.Transform.LocalPosition.Y).OrderDescending());

        void Renew(string eventName, Action empty)
        {
            if (eventName != ItemRendererEventNames.CLICK) return;
            empty();
            list.data = Items(3);
        }
    }

    [Fact]
    public void A_popup_that_is_closed_twice_leaves_once_and_keeps_its_depths()
    {
        using var stack = new PopupStack();
        var popup = stack.Show("A", PopupStack.Animated, transition: new BasePopupAnimation(PopupAnimationType.All, 0.1f));
        stack.Ui.Step(10);
        stack.Popups.RemovePopup(popup, true);
        stack.Popups.RemovePopup(popup, false);
        stack.Ui.Step(10);
        Assert.Equal("A in, A there, A out, A gone", stack.Told);
        Assert.Equal([2, 5], popup.Depths);
    }

    [Fact]
    public void A_canvas_button_whose_screen_closes_under_the_finger_keeps_its_size()
    {
        using var page = new CanvasPage();
        var screen = page.Add<CanvasImage>(size: 800);
        var button = page.Add<UIButton>(size: 200, parent: screen.Transform);
        page.Touch(0, 0);
        page.Step(5);
        // The screen goes between touch and release, so the button is inactive when the finger
        // lifts and must still be back at scale 1 once shown.
        screen.SceneObject.SetActive(false);
        page.Release();
        screen.SceneObject.SetActive(true);
        page.Step(5);
        Assert.Equal(1, button.Transform.LocalScale.X);
    }
}
