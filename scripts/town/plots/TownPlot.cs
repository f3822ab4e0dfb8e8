using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using ZAD.Framework.Map;
using ZAD.Game.Map.City;

/// <summary>The base of everything that stands on the town's tiles. The map creates its entity when it comes into view.</summary>
public abstract class TownPlot
{
    // The height of a picture above the middle of its footprint, in world units per tile of its side.
    private const float RoofPerTile = 0.0105f;

    protected TownPlot()
    {
        Land.filedUpdateComponents = new ILDictionary<string, List<byte>>();
        RefreshOn(MapLandVOField.UPDATE_LAND_ASSET, MapEntityComponentType.BUILDING_SPRITE_COMP);
        RefreshOn(MapLandVOField.ON_OUTLINE_STATE_CHANGE, MapEntityComponentType.BUILDING_SPRITE_COMP);
    }

    public MapLandVO Land { get; } = new() { isSelf = true };

    public DefaultBuildingEntity? Entity =>
        Land.disposed ? null : (DefaultBuildingEntity?)MapManager.instance.GetEntity((MapObjectDisplayType)Land.displayType, Land.identity);

    public int Size => Land.gridSize;
    public Vector3 Middle => TownGrid.Middle(Land.x, Land.y, Size);

    /// <summary>The middle of the footprint, relative to the entity.</summary>
    public Vector3 LocalMiddle => CityUtils.CityGridPosToLocalPos(Size / 2f, Size / 2f, 0);

    public Vector3 LocalRoof => LocalMiddle + new Vector3(0, 0, Size * RoofPerTile);

    /// <summary>How far the picture extends up the screen from its footprint, measured in tiles along the diagonal.</summary>
    public virtual float Height => Size * 1.1f;

    /// <summary>
    /// Returns whether a picture on the given footprint covers a point of the ground. The picture becomes narrower towards its top,
    /// like a roof.
    /// </summary>
    public static bool Hides(Vector2 tile, int x, int y, int size, float height)
    {
        const int steps = 6;
        // A plot of a single tile gets a larger area, because it would be too small to tap.
        float half = size == 1 && height > 0 ? 0.9f : size / 2f;
        var fromMiddle = tile - new Vector2(x + size / 2f, y + size / 2f);
        if (MathF.Abs(fromMiddle.X - fromMiddle.Y) > 2 * half) return false;
        for (int step = 0; step <= steps; step++)
        {
            float up = height * step / steps, reach = half * (1 - 0.1f * step);
            if (MathF.Abs(fromMiddle.X - up) <= reach && MathF.Abs(fromMiddle.Y - up) <= reach) return true;
        }
        return false;
    }

    public void Remove() => Land.Recycle();

    protected void RefreshOn(string change, params byte[] components) =>
        Land.filedUpdateComponents!.Add(change, new List<byte>(components));

    protected void Put(int x, int y, int size, MapObjectDisplayType type, string? metaId, long id) => Land.UpdateFrom(
        x, y, MapUtils.selfCityX, MapUtils.selfCityY, size, (byte)type, CameraRunTime.IN_CITY_LOD, metaId, id);
}
