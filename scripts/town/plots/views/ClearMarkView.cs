using System.Numerics;
using Cinderhold.Engine;

/// <summary>The mark above scrap that can be cleared and ruins that can be rebuilt. A tap on it counts as a tap on the plot.</summary>
public sealed class ClearMarkView(CoverPlot cover) : BubbleView(cover)
{
    public const string Template = "UI/Town/ClearMark";

    // At larger distances the marks would cover the town.
    protected override bool IsNear => MapView.Scale <= FullSizeUpTo;

    public override void OnLoadComplete()
    {
        base.OnLoadComplete();
        ((SpriteWidget)Part("icon")).spriteName = cover.IsRuin ? "hammer" : "axe";
    }

    public override void ResetFollowTarget() => uiFollowTarget!.LocalPosition = cover.LocalMiddle + new Vector3(0, 0, cover.Height * 0.0095f);

    protected override void OnTap() => TownState.Current?.Hand.Use(cover);
}
