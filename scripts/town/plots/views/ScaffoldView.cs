using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The scaffold around a building in work; a new one has only its first walls inside.</summary>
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
