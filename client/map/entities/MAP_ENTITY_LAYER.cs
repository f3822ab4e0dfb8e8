namespace ZAD.Framework.Map;

/// <summary>The first sorting orders of the kinds of map objects.</summary>
public static class MAP_ENTITY_LAYER
{
    public static int Terrain = 0, Road = 100, Tree = 200, Wall = 300, CityMoveMarker = 300, Hall = 400;
    public static int Monster = 500, WORLD_BOSS = 500, RESOURCE = 700, Army = 800;
}
