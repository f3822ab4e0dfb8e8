using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The scaffold around a building under construction. For a new building, it contains only the first walls.</summary>
public sealed class ScaffoldView(BuildingPlot building) : PlotView(building)
{
    public const string Template = "CityBuilding/Parts/Scaffold";

    public override void Refresh()
    {
        var body = ((SceneObject)Part("body")).Transform;
        body.LocalPosition = Building.LocalMiddle;
        body.LocalScale = new Vector3(MapPicture.ScalePerTile * Building.Size);
        ((SceneObject)Part("walls")).SetActive(Building.Plot.Level == 0);
    }
}
