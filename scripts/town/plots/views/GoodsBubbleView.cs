using System.Numerics;
using Cinderhold.Engine;

/// <summary>The bubble over a building whose goods wait. A tap sends them to their counter.</summary>
public sealed class GoodsBubbleView(BuildingPlot building) : BubbleView(building)
{
    public const string Template = "UI/Town/GoodsBubble";

    private bool _isAsking;

    public override void OnLoadComplete()
    {
        base.OnLoadComplete();
        ((SpriteWidget)Part("icon")).spriteName = GoodsFlight.IconOf(Building.Product);
    }

    // What produces goods is lower than a house.
    public override void ResetFollowTarget() =>
        uiFollowTarget!.LocalPosition = Vector3.Lerp(Building.LocalMiddle, Building.LocalRoof, 0.7f);

    protected override void OnTap()
    {
        if (_isAsking) return;
        _isAsking = true;
        TownModel.Collect(Building.Plot.Id, isDone =>
        {
            _isAsking = false;
            if (isDone && uiFollowTarget != null) GoodsFlight.Start(Building.Product, uiFollowTarget.Position);
        });
    }
}
