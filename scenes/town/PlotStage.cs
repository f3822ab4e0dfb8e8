using System;
using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework;
using ZAD.Framework.Map;
using ZAD.Game.Map.City;

namespace Cinderhold.Scenes;

/// <summary>Streams the map around the player's own town, so that plots get their buildings as in the game.</summary>
public sealed class PlotStage : IDisposable
{
    private const int City = MapStage.CityGrid;

    public PlotStage(float scale)
    {
        Camera = new MapStage(scale).Camera;
        GameScripts.Load();
        new SceneObject("map").AddComponent<Tick>().AddComponent<RoutineHelper>();
        FogEventProcessor.unlockAreaFlag = ulong.MaxValue;
        QuadtreeManager.instance.CreateRoot(new Vector2(-City, -City));
        var map = MapManager.instance;
        map.AddPool(MapObjectDisplayType.CITY_HALL, new CityHallEntityPool());
        foreach (var type in
            new[] { MapObjectDisplayType.DEFAULT_BUILDING, MapObjectDisplayType.ROAD, MapObjectDisplayType.DEFAULT_CITY_COVER })
            map.AddPool(type, new DefaultBuildingEntityPool());
        map.UpdateViewport(new RectInt(City, City, 1, 1), new Rect(-1, -1, 3, 3), scale, 0);
    }

    public Camera Camera { get; }

    public static MapLandVO Put(long id, string asset, int x, int y, int size, MapObjectDisplayType type)
    {
        var land = new MapLandVO { isSelf = true, assetPath = asset, level = 1 };
        land.UpdateFrom(x, y, City, City, size, (byte)type, 0, null, id);
        return land;
    }

    public static DefaultBuildingEntity? EntityOf(MapLandVO land) =>
        (DefaultBuildingEntity?)MapManager.instance.GetEntity((MapObjectDisplayType)land.displayType, land.identity);

    /// <summary>Runs frames until the plots show their own templates.</summary>
    public static void AwaitShown(params MapLandVO[] lands) => GameAssets.Until(() => Array.TrueForAll(lands, land =>
        EntityOf(land)?.MainComponent?.CurrentSceneObject?.Name.EndsWith("_old(Clone)") == land.assetPath!.EndsWith("_old")));

    public void Dispose()
    {
        MapManager.instance.Stop();
        MapManager.ResetStatic();
        QuadtreeManager.ResetStatic();
        MapScheduler.ResetStatic();
        MapFieldUpdateVO.ResetStatic();
        InstantiatedObjectManager.ResetStatic();
        SceneObjectPool.ResetStatic();
        CityHallEntity.ResetStatic();
        CityHotfixUtils.ResetStatic();
        FogEventProcessor.ResetStatic();
        RoutineHelper.ResetStatic();
        GameScripts.Forget();
        MapStage.Close();
        GameAssets.Forget();
    }

    private sealed class Tick : Component
    {
        private void OnFrame() => MapManager.instance.Update();
    }
}
