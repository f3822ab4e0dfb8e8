using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Makes room for an on-screen keyboard.
public partial class ChatNewView
{
    /// <summary>The default positions of the input bar and the list, and the height of the list unless anchors determine it.</summary>
    public const int ORG_BOTTOM_HEIGHT = -613, ORG_LIST_HEIGHT = -606, ORG_CLIP_HEIGHT = 600;

    private const float SecondsToLift = 0.2f;

    [NotAuthored] public bool isTweening;

    /// <summary>Moves the input bar and the list to these local heights.</summary>
    public void SetBottomViewHeight(float height, float listHeight, bool isShow, float duration, Action? completeHandler)
    {
        var area = Scroll.panel.ViewArea;
        Lift(Math.Max(0, listHeight - ORG_LIST_HEIGHT), lift => Scroll.PlaceAt(0, lift + ORG_LIST_HEIGHT));
        Lift(Math.Max(0, height - ORG_BOTTOM_HEIGHT), lift =>
        {
            bottomView.PlaceAt(0, lift + ORG_BOTTOM_HEIGHT);
            Scroll.panel.ViewArea = new Vector4(area.X, (ORG_CLIP_HEIGHT - lift) * 0.5f, area.Z, ORG_CLIP_HEIGHT - lift);
            bottomView.pivotWidget.UpdateAnchors();
            Scroll.panel.UpdateAnchors();
            UpdateChatListTable(true);
        }).OnComplete(() => completeHandler?.Invoke());

        Tween Lift(float by, Action<float> apply) => Tweens.Between(isShow ? 0 : by, isShow ? by : 0, duration, apply).WithLink(this);
    }

    /// <param name="height">The keyboard's height in the units of the screens.</param>
    public void OnKeyBoardShowHandler(float height) =>
        SetBottomViewHeight(height + ORG_BOTTOM_HEIGHT, height + ORG_LIST_HEIGHT, true, SecondsToLift, null);

    public void OnKeyBoardHideHandler() =>
        SetBottomViewHeight(bottomView.Transform.LocalPosition.Y, Scroll.Transform.LocalPosition.Y, false, SecondsToLift, null);

    public void OnOpenEmojiHandler() => isTweening |= SceneObject.ActiveInHierarchy;

    public void OnHideEmojiHandler()
    {
    }

    public void EnableInput()
    {
    }

    public void DisableInput()
    {
    }

    public void ShowSoundInput()
    {
    }

    public void HideSoundInput()
    {
    }
}
