using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The sign with a building's level. It stands on the map, and keeps its size on the screen.</summary>
public sealed class LevelSignView(BuildingPlot building) : PlotView(building)
{
    public const string Template = "CityBuilding/Parts/LevelSign";

    // A sprite has 100 pixels to a unit, and the sign is shown a little smaller than it is drawn.
    private const float PixelsPerUnit = 85;

    // From here on the signs would hide their buildings.
    private const float FarScale = 3.1f;

    private Transform _body = null!;
    private Listener? _states;

    // The map tells only what is in view of a new distance, and the town's own entities also live on outside it.
    public override void OnLoadComplete()
    {
        _body = ((SceneObject)Part("body")).Transform;
        MapView.ScaleChanged += Resize;
        _states = new Listener(States.Changed, _ => Resize());
        Resize();
    }

    public override void Refresh() => sceneObject!.GetComponent<BuildingUpgradeMarker>()!.SetLevel(Building.Plot.Level);

    public override void BeforeViewDispose()
    {
        MapView.ScaleChanged -= Resize;
        _states?.Stop();
    }

    private void Resize()
    {
        _body.SceneObject.SetActive(MapView.Scale < FarScale && States.Current is not GateState);
        _body.LocalScale = new Vector3(MapView.UnitsPerPixel * PixelsPerUnit);
    }
}
