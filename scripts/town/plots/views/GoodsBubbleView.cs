using System.Numerics;
using Cinderhold.Engine;

/// <summary>The bubble over a building whose goods wait. A tap sends them to their counter.</summary>
public sealed class GoodsBubbleView(BuildingPlot building) : OverheadView(building)
{
    public const string Template = "UI/Town/GoodsBubble";

    private bool _isAsking;

    public override void OnLoadComplete()
    {
        base.OnLoadComplete();
        ((SpriteWidget)Part("icon")).spriteName = GoodsFlight.IconOf(Building.Product);
        EventListener.Get((SceneObject)Part("bubble")).onClick = _ => Collect();
        MakeWay(false);
        Selection.Toggled += MakeWay;
    }

    public override void BeforeViewDispose()
    {
        base.BeforeViewDispose();
        Selection.Toggled -= MakeWay;
    }

    // What produces goods is lower than a house.
    public override void ResetFollowTarget() =>
        uiFollowTarget!.LocalPosition = Vector3.Lerp(Building.LocalMiddle, Building.LocalRoof, 0.7f);

    // Within a menu's ring a bubble would look like one of its choices.
    private void MakeWay(bool isMenuOpen) => ((SceneObject)Part("bubble")).SetActive(!isMenuOpen);

    private void Collect()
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
