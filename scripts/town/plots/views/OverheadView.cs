using Cinderhold;
using Cinderhold.Engine;

/// <summary>A widget that stays over a building's roof.</summary>
public abstract class OverheadView(BuildingPlot building) : PlotView(building)
{
    public override Transform? GetViewRoot() => HUDRoot.mainCityUIScaleRoot!.Transform;

    public override void OnLoadComplete() => AddFollowTarget(_lodEntity!.gameObject.Transform, "roof");

    public override void ResetFollowTarget() => uiFollowTarget!.LocalPosition = Building.LocalRoof;
}
