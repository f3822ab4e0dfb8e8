using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows a cottage on its tiles under the map camera, and the small components that move a camera.</summary>
public sealed class CameraScene : VisualScene
{
    private MapStage _stage = null!;
    private SpriteRenderer _pine = null!;
    private CameraFollowTarget _follower = null!;

    public override string About => "a cottage on its tiles under the map camera: drag, wheel, flights, night, a follower, a letterbox";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("stands", static () => { }),
        new("flies closer", static () => CameraManager.instance.MoveCameraToPositionWithScale(MapStage.Tile(34, 34), 1.5f, 0.15f, null), 1),
        new("night falls", FallNight, 2.1f),
        new("follows the pine", () => _follower.enable = true, 1),
        new("a second camera trails the pine", Trail),
        new("a third keeps the first one's distance", AddTwin),
        new("letterbox", () => _stage.Camera.AddComponent<CameraViewpointRectController>()),
    ];

    public override void Build()
    {
        _stage = new MapStage(2.4f);
        // A checkerboard of squares in the size of a cottage. The shapes in the drawings must match it everywhere on the screen.
        for (int x = 11; x < 56; x += 3)
            for (int y = 11; y < 56; y += 3) LayGround(x, y, Color.FromHex((x + y) % 2 == 0 ? 0x4A5A3Cu : 0x66733Fu));
        foreach (int at in (int[])[20, 32, 44]) MapStage.Stand("art/town/cottage", at, at, 3);
        for (int x = 29; x < 41; x += 3) MapStage.Stand("art/town/wall-rising", x, 26, 3);
        _pine = MapStage.Stand("art/town/pine", 38, 32, 3);
        _follower = _pine.AddComponent<CameraFollowTarget>();
        (_follower.target, _follower.height) = (_pine.SceneObject, 3);
    }

    public override void Close()
    {
        InterfaceStage.Close();
        MapStage.Close();
    }

    private static void LayGround(int x, int y, Color32 color)
    {
        var ground = new SceneObject("tiles").AddComponent<MeshRenderer>();
        ground.SortingOrder = -1;
        ground.Mesh = new Mesh
        {
            Vertices = [MapStage.Tile(x, y), MapStage.Tile(x + 3, y), MapStage.Tile(x + 3, y + 3), MapStage.Tile(x, y + 3)],
            Colors = [color, color, color, color],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
    }

    private void FallNight()
    {
        var weather = (WeatherDayAndNight)WeatherFactory.Create(WeatherType.DayAndNight)!;
        WeatherManager.Instance.AddWeather(weather);
        weather.SetDefaultLight(_stage.Light);
        weather.SetEnable(true);
        weather.SetState(WeatherDayAndNight.State.Night, WeatherDayAndNight.stage_4, true);
    }

    private void AddTwin()
    {
        // The component requests the map camera from the interface, which finds it by its path.
        var rig = _stage.Camera.Transform.Parent!;
        rig.Name = "CameraContainer";
        _ = new InterfaceStage();
        var twin = EngineObject.Copy(rig.SceneObject).GetComponentInChildren<Camera>()!;
        twin.Transform.Parent!.Position = MapStage.Tile(21.5f, 21.5f);
        twin.IsMain = false;
        twin.Depth = 2;
        twin.ViewportRect = new Rect(0.05f, 0.7f, 0.4f, 0.25f);
        twin.Transform.LocalPosition = Vector3.Zero;
        twin.AddComponent<AutoSyncMainCameraPosition>();
    }

    private void Trail()
    {
        var inset = new SceneObject("inset").AddComponent<Camera>();
        inset.CopyFrom(_stage.Camera);
        (inset.Depth, inset.ViewportRect) = (1, new Rect(0.55f, 0.7f, 0.4f, 0.25f));
        var trailer = inset.AddComponent<TestCamera>();
        trailer.mainCamera = inset;
        trailer.aimTarget = _pine.Transform;
        trailer.distanceRange = new Vector2(0.6f, 0.8f);
    }
}
