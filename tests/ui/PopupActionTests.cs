using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Resources;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class PopupActionTests : IDisposable
{
    private readonly GameBundles _game = new(("bundles/Prefabs/UI/PopupMask.json", """
        {
          "layer": "UI", "Panel": {}, "MaskContext": { "rect": "@self:Panel", "clickArea": "./sheet" }, "id": "self",
          "children": [{ "name": "sheet", "BoxCollider": { "size": [2000, 4000, 0] }, "Widget": {} }]
        }
        """));
    private readonly Masks _masks = new();
    private readonly PopupStack _stack;

    public PopupActionTests() => _stack = new PopupStack(_masks, new AutoHidePopupAction(PopupStack.Timed));

    public void Dispose()
    {
        Assert.Empty(_stack.Ui.Errors);
        _stack.Dispose();
        _game.Dispose();
    }

    [Fact]
    public void One_mask_lies_under_the_topmost_popup_that_wants_it()
    {
        var first = _stack.Show("A", PopupStack.Masked);
        var second = _stack.Show("B", PopupStack.Masked, told: new AddMaskPopupAction.MaskPopupStyle(false, 20));
        var mask = _masks.Panel;
        Assert.Equal((1, 10029 + 20 - 5), (_masks.Shown, mask.depth));
        _stack.Ui.Step();
        Remove(second);
        Assert.Equal(10014 - 5, mask.depth);
        Remove(first);
        Assert.False(mask.SceneObject.ActiveSelf);

        // If the mask is needed again soon, the same one is reused.
        _stack.Show("C", PopupStack.Masked);
        Assert.True(mask.SceneObject.ActiveSelf);
    }

    [Fact]
    public void A_mask_that_was_left_behind_takes_no_later_one_with_it()
    {
        Remove(_stack.Show("A", PopupStack.Masked));
        _masks.Dispose();
        var popup = _stack.Show("B", PopupStack.Masked);
        var mask = popup.gameObject!.Transform.Parent!.Children.Single(child => child.Name == "MaskPanel" && child.SceneObject.ActiveSelf);
        ResourceReleaseFacade.instance.Tick(forceRecycle: true);
        Remove(popup);
        Assert.False(mask.SceneObject.ActiveSelf);
    }

    [Fact]
    public void The_mask_follows_its_popup_and_passes_on_a_click_in_a_second()
    {
        var popup = _stack.Show("A", PopupStack.Masked);
        popup.gameObject!.Transform.LocalPosition = new Vector3(0, 0, 40);
        int clicks = 0;
        popup.onMaskClick = () => clicks++;
        _stack.Ui.Step(51);
        Assert.Equal(41, _masks.Panel.Transform.LocalPosition.Z);

        _stack.Ui.Tap(0, 0);
        _stack.Ui.Step(20);
        _stack.Ui.Tap(0, 0);
        Assert.Equal(1, clicks);
        _stack.Ui.Step(40);
        _stack.Ui.Tap(0, 0);
        Assert.Equal(2, clicks);
        popup.maskInteractive = false;
        _stack.Ui.Step(60);
        _stack.Ui.Tap(0, 0);
        Assert.Equal(2, clicks);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void A_popup_closes_by_itself_after_its_time(float seconds, bool closes)
    {
        var popup = _stack.Show("A", PopupStack.Timed, told: seconds);
        _stack.Ui.Step(45);
        Assert.True(_stack.Popups.HasPopup(popup, true));
        _stack.Ui.Step(15);
        Assert.Equal(!closes, _stack.Popups.HasPopup(popup, true));
    }

    private void Remove(PopupStack.Popup popup)
    {
        _stack.Popups.RemovePopup(popup, false);
        _stack.Ui.Step();
    }

    /// <summary>Tells how often a first popup came.</summary>
    private sealed class Masks : AddMaskPopupAction
    {
        public Masks() : base(PopupStack.Masked, "UI/PopupMask")
        {
        }

        public int Shown { get; private set; }
        public Panel Panel => (Panel)SceneObject.Find(maskPanelName)!.GetComponent<MaskContext>()!.rect!;

        public override void OnMaskFirstShow() => Shown++;
    }
}
