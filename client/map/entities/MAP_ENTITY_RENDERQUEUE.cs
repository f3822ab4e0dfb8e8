namespace ZAD.Framework.Map;

/// <summary>The render queues of flat objects on the map.</summary>
public static class MAP_ENTITY_RENDERQUEUE
{
    public static int Terrain = 1000, Mountain = 1100, Map_Bound = 1200;
}
