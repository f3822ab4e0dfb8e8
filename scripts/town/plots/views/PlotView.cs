using Cinderhold;
using Cinderhold.Engine;

/// <summary>The base of everything that a plot shows in addition to its picture. Its parent is the plot's entity.</summary>
public abstract class PlotView(TownPlot plot) : EntityComponentView
{
    protected TownPlot Plot => plot;
    protected BuildingPlot Building => (BuildingPlot)plot;

    public override Transform? GetViewRoot() => _lodEntity!.gameObject.Transform;

    protected EngineObject Part(string name) => _viewSkin!.GetSingleProperty(name)!;
}
