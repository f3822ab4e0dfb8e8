using Cinderhold;
using Cinderhold.Engine;

/// <summary>The base of what a building shows besides its picture. It hangs on the building's entity.</summary>
public abstract class PlotView(BuildingPlot building) : EntityComponentView
{
    protected BuildingPlot Building => building;

    public override Transform? GetViewRoot() => _lodEntity!.gameObject.Transform;

    protected EngineObject Part(string name) => _viewSkin!.GetSingleProperty(name)!;
}
