using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The sign with a building's level. It is placed on the map but keeps its size on the screen.</summary>
public sealed class LevelSignView(BuildingPlot building) : PlotView(building)
{
    public const string Template = "CityBuilding/Parts/LevelSign";

    // A sprite has 100 pixels per unit. The smaller value shows the sign at 85 % of its size.
    private const float PixelsPerUnit = 85;

    // From this scale on, the signs would cover their buildings.
    private const float FarScale = 3.1f;

    private Transform _body = null!;
    private Listener? _states;

    // The sign listens to the scale itself: the map reports a new distance only to entities in view, but the town's entities also
    // exist outside it.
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
