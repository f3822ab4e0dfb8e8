using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>The game's map camera and light above the player's own town, moved by dragging and with the wheel as in the game.</summary>
public sealed class MapStage
{
    public const int CityGrid = 600;

    public MapStage(float scale)
    {
        // Removes tasks of an earlier scene, which would otherwise be completed in this one.
        ZAD.Framework.Threading.TaskScheduler.instance.Clear();
        GameAssets.Forget();
        GameAssets.Use();
        new SceneObject("loader").AddComponent<GameAssets.Loader>();
        MapUtils.userMapCityX = MapUtils.userMapCityY = MapUtils.selfCityX = MapUtils.selfCityY = CityGrid;
        SelfCityDataBrdige.isInCity = true;
        Camera = EngineObject.Copy(BuiltInAssets.Load<SceneObject>("Map/CameraContainer")!).GetComponentInChildren<Camera>()!;
        Light = EngineObject.Copy(BuiltInAssets.Load<SceneObject>("Map/MapLight")!).GetComponent<Light>()!;
        new SceneObject("frame").AddComponent<Frame>().AddComponent<MainCameraManager>().Startup();

        var manager = CameraManager.instance;
        manager.Initialize(Camera, Vector3.Zero, CameraRunTime.config, 0, CameraRunTime.config.DEFAULT_MAX_SCALE);
        manager.AddTouchGestures();
        manager.ChangeCameraScale(scale);
        manager.MoveCameraQuickToPosition(Tile(34, 34));
    }

    public Camera Camera { get; }
    public Light Light { get; }

    /// <summary>The world position of a point of the town's grid; whole numbers are the corners of tiles.</summary>
    public static Vector3 Tile(float x, float y) =>
        CityUtils.CityFloatGridPosToWorldPos(y * CityConst.CityTileRealWidth, x * CityConst.CityTileRealWidth, CityGrid, CityGrid);

    /// <summary>Places a drawing on a square of tiles.</summary>
    public static SpriteRenderer Stand(string art, float x, float y, float size)
    {
        var picture = new SceneObject(art).AddComponent<SpriteRenderer>();
        picture.Sprite = BuiltInAssets.Load<Sprite>(art);
        picture.SharedMaterial = ResourceFacade.instance.LoadMaterial("Materials/Map/MapLit");
        picture.Transform.SetPositionAndRotation(Tile(x + size / 2, y + size / 2), MapPicture.Upright);
        picture.Transform.LocalScale = new Vector3(MapPicture.ScalePerTile * size);
        return picture;
    }

    public static void Close()
    {
        CameraManager.instance.RemoveTouchGestures();
        CameraManager.ResetStatic();
        CameraRunTime.ResetStatic();
        MainCameraManager.ResetStatic();
        GlobalShadow.ResetStatic();
        SelfCityDataBrdige.ResetStatic();
        WeatherManager.ResetStatic();
        CityFogOfWarManager.ResetStatic();
        CityFogOfWarMask.ResetStatic();
        FogEventProcessor.ResetStatic();
        FogRenderToRTT.ResetStatic();
        ZAD.Framework.SceneObjectPool.ResetStatic();
        MapUtils.userMapCityX = MapUtils.userMapCityY = 0;
    }

    /// <summary>Updates the same classes as the game does every frame.</summary>
    private sealed class Frame : Component
    {
        private void OnFrame()
        {
            WeatherManager.Instance.Update();
            CameraManager.instance.Update();
        }
    }
}
