using System.Numerics;
using Cinderhold.Engine;

/// <summary>The bubble above a building that has goods to collect. A tap sends the goods to their counter.</summary>
public sealed class GoodsBubbleView(BuildingPlot building) : BubbleView(building)
{
    public const string Template = "UI/Town/GoodsBubble";

    private bool _isAsking;

    public override void OnLoadComplete()
    {
        base.OnLoadComplete();
        ((SpriteWidget)Part("icon")).spriteName = GoodsFlight.IconOf(Building.Product);
    }

    // Buildings that produce goods are lower than houses, so the bubble is lower, too.
    public override void ResetFollowTarget() =>
        uiFollowTarget!.LocalPosition = Vector3.Lerp(Building.LocalMiddle, Building.LocalRoof, 0.7f);

    public void Collect()
    {
        if (_isAsking) return;
        _isAsking = true;
        TownModel.Collect(Building.Plot.Id, isDone =>
        {
            _isAsking = false;
            if (isDone && uiFollowTarget != null) GoodsFlight.Start(Building.Product, uiFollowTarget.Position);
        });
    }

    protected override void OnTap() => Collect();
}
