using System.Numerics;
using Cinderhold;
using ZAD.Framework.Map;

/// <summary>The world around the town. It is created together with the map, and its contents are loaded as the camera moves.</summary>
public static class WorldMap
{
    /// <summary>The first camera level that shows the world, and the last one that shows figures and names.</summary>
    public const int FirstLevel = CameraRunTime.OUT_CITY_LOD_0, LastNearLevel = CameraRunTime.MAP_VIEW_LEVEL_0;

    public const int LastLevel = CameraRunTime.MAP_CONTENT_MAX_LEVEL;

    private static readonly string[] _templates =
    [
        "Wood", "Peak", "Crag", "Lake", "TownOwn", "TownOther", "TownFar", "TownFarAlly", "HordeSmall", "HordeLarge", "HordeFar", "March",
        "LandTint", "Chosen", "Raider",
    ];

    public static WorldScenery Scenery { get; private set; } = null!;
    public static WorldNeighbors Neighbors { get; private set; } = null!;

    public static void Open()
    {
        var map = MapManager.instance;
        map.AddPool(MapObjectDisplayType.TREE, new WorldEntityPool(() => new WoodEntity()));
        map.AddPool(MapObjectDisplayType.MOUNTAIN, new WorldEntityPool(() => new LandmarkEntity()));
        map.AddPool(MapObjectDisplayType.CITY, new WorldEntityPool(() => new WorldTownEntity()));
        map.AddPool(MapObjectDisplayType.ZOMBIE_GROUP, new WorldEntityPool(() => new HordeEntity()));
        map.AddPool(MapObjectDisplayType.NOISY_ZOMBIE_GROUP, new WorldEntityPool(() => new MarchEntity()));
        map.AddPool(MapObjectDisplayType.ALLIANCE_CENTER, new WorldEntityPool(() => new TerritoryEntity()));

        // The templates are loaded in advance, together with the town, so that neither the flight to the world nor panning has to
        // wait for files.
        foreach (string template in _templates) ResourceFacade.instance.LoadTemplate("WorldMap/" + template, true);
        _ = new WorldGround();
        MapContents.instance.AddContents(Scenery = new WorldScenery());
        Neighbors = new WorldNeighbors();
        MapBoundComponent.LoadMaterials(() =>
        {
            MapContents.instance.AddContents(Neighbors);
            map.OnRefresh();
        });
        WheelAtLimit.Listen();
    }

    public static Vector3 PlaceOf(int x, int y) => MapUtils.GlobalGridPosToWorldPos(x, y);

    /// <summary>Converts a position of a map file to a world position.</summary>
    public static Vector3 PlaceOf(Vector3 stored) => MapUtils.GlobalPosToWorldPos(stored);

    public static bool IsOwn(WorldTown town) => town.X == MapUtils.selfCityX && town.Y == MapUtils.selfCityY;
    public static bool IsAlly(int alliance) => alliance != 0 && alliance == Neighbors.OwnAlliance;

    public static string NameOf(WorldAlliance alliance) => "[" + alliance.Tag + "] " + Language.GetContent(alliance.NameKey);

    /// <summary>Returns the name of a town with the tag of its alliance.</summary>
    public static string NameOf(WorldTown town)
    {
        string name = town.Tag == "" ? town.Name : "[" + town.Tag + "] " + town.Name;
        if (town.NameKeys != "")
            foreach (string key in town.NameKeys.Split(' ')) name += Language.GetContent(key);
        return name;
    }
}
