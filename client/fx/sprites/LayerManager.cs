/*
 * Maps display types of map objects to sorting orders, either set on a renderer or returned as a
 * number. Types that are not listed get 0.
 */
using Cinderhold.Engine;
using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>Sets the drawing order of objects on the map.</summary>
public static class LayerManager
{
    public static void SetLayer(SpriteRenderer sprite, MapObjectDisplayType type) => sprite.SortingOrder = type switch
    {
        MapObjectDisplayType.WORLD_BOSS or MapObjectDisplayType.WORLD_BOSS_2 => MAP_ENTITY_LAYER.WORLD_BOSS,
        MapObjectDisplayType.TERRAIN or MapObjectDisplayType.TERRAIN_2 => MAP_ENTITY_LAYER.Terrain,
        _ => 0,
    };

    /// <summary>
    /// Storage and road are placed one step above the order of the hall.
    /// </summary>
    public static int GetSortingOrder(byte type) =>
        (MapObjectDisplayType)type is MapObjectDisplayType.STORAGE or MapObjectDisplayType.ROAD ? MAP_ENTITY_LAYER.Hall + 1 : 0;
}
