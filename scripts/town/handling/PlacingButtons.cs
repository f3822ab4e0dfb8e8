using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The buttons below a building that is being placed: confirm and cancel.</summary>
public sealed class PlacingButtons : GameScreen
{
    public PlacingButtons(Transform follow, Action confirm, Action cancel) : base("UI/Town/PlacingButtons", UIManager.instance!.sceneLayer!)
    {
        OnClick("confirm", confirm);
        OnClick("cancel", cancel);
        var follower = CommonUtil.AddFollowComponent(Root, follow, null);
        follower.disableIfInvisible = false;
        follower.ForceUpdate();
    }

    public void Allow(bool mayStand) => Part<SpriteWidget>("confirm").spriteName = mayStand ? "menu-button" : "menu-button-grey";
}
