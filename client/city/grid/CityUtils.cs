using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using static Cinderhold.CityConst;

namespace Cinderhold;

/// <summary>
/// Converts between the coordinate systems of a city. A city is identified by its grid in the world. A local position is in world
/// units relative to the city's container, whose axes are swapped: tile (x, y) is at (y, x), multiplied by the width of a tile.
/// </summary>
public static partial class CityUtils
{
    public const int GRID_CORNER_CUT_LENGTH = 7;

    public static Func<Vector3, Vector3>? GetWorldPosOffset;

    /// <summary>Returns the offset of a city hall on a grid of the world while the camera is outside the player's city.</summary>
    public static Func<int, int, Vector3>? GetWorldPosOffsetByGridPos;

    public static SceneObject? mapItemContainer;
    public static Vector3 cityBasePosOffset;
    public static float pivotOffset = -1;
    public static bool CityWallZombieEnabled = true;
    public static readonly Dictionary<int, Vector3> hallMapOffsetMap = [];

    /// <summary>Returns the bottom corner of the city's diamond, where tile (0, 0) is.</summary>
    public static Vector3 GetCityPivotPos(int cityGridX, int cityGridY)
    {
        if (pivotOffset == -1) pivotOffset = halfSqrtTwo * (-CityRealWidth / CityWidth);
        return MapUtils.GlobalGridPosToWorldPos(cityGridX, cityGridY) + new Vector3(0, pivotOffset, 0);
    }

    public static Vector3 CityGridPosToWorldPos(int x, int y, int cityGridX, int cityGridY) =>
        CityFloatGridPosToWorldPos(CityTileRealWidth * y, CityTileRealWidth * x, cityGridX, cityGridY);

    public static Vector3 CityGridPosToWorldPos(int x, int y, int cityGridX, int cityGridY, float z) =>
        CityGridPosToWorldPos(x, y, cityGridX, cityGridY) with { Z = z };

    /// <summary>Converts a local position to a world position.</summary>
    public static Vector3 CityFloatGridPosToWorldPos(float x, float y, int cityGridX, int cityGridY) =>
        GetCityPivotPos(cityGridX, cityGridY) + (y * rightVector + x * upVector);

    public static Vector3 CityFloatGridPosToWorldPos(float x, float y, int cityGridX, int cityGridY, float z) =>
        CityFloatGridPosToWorldPos(x, y, cityGridX, cityGridY) with { Z = z };

    public static Vector3 CityFloatGridPosToWorldPos(float x, float y, int cityGridX, int cityGridY, Vector3 offset) =>
        CityFloatGridPosToWorldPos(x, y, cityGridX, cityGridY) + offset;

    public static void WorldPostoCityGridPos(Vector3 worldPos, int cityGridX, int cityGridY, out int x, out int y)
    {
        WorldPosToCityFloatGridPos(worldPos, cityGridX, cityGridY, out float alongX, out float alongY);
        x = (int)MathF.Floor(alongX / CityTileRealWidth);
        y = (int)MathF.Floor(alongY / CityTileRealWidth);
    }

    /// <summary>Returns the distances from the bottom corner along the axes of the grid, in world units.</summary>
    public static void WorldPosToCityFloatGridPos(Vector3 worldPos, int cityGridX, int cityGridY, out float x, out float y)
    {
        var fromPivot = worldPos + cityBasePosOffset - GetCityPivotPos(cityGridX, cityGridY);
        x = Vector3.Dot(fromPivot, rightVector);
        y = Vector3.Dot(fromPivot, upVector);
    }

    public static Vector3 CityGridPosToLocalPos(float x, float y, float z) => new(CityTileRealWidth * y, CityTileRealWidth * x, z);

    public static void CityLocalPosToGridPos(float x, float y, out int xGrid, out int yGrid)
    {
        xGrid = (int)MathF.Floor(y / CityTileRealWidth);
        yGrid = (int)MathF.Floor(x / CityTileRealWidth);
    }

    public static void CityNearLocalPosToGridPos(float x, float y, out int xGrid, out int yGrid)
    {
        xGrid = (int)MathF.Round(y / CityTileRealWidth);
        yGrid = (int)MathF.Round(x / CityTileRealWidth);
    }

    /// <summary>Returns the position of a tile in the quadtree of the map: the world position with a negated x coordinate.</summary>
    public static Vector3 ToQuadtreePosition(int x, int y, int cityX, int cityY)
    {
        var world = CityGridPosToWorldPos(x, y, cityX, cityY);
        return new Vector3(-world.X, world.Y, 0);
    }

    public static void ToQuadtreePosition(int x, int y, int cityX, int cityY, out float treeX, out float treeY)
    {
        var position = ToQuadtreePosition(x, y, cityX, cityY);
        (treeX, treeY) = (position.X, position.Y);
    }

    public static int CityGridPosToIndex(int x, int y) => x < 0 || y < 0 ? -1 : x + CityLogicWidth * y;

    public static void IndexToCityGridPos(int index, out int x, out int y) => (y, x) = Math.DivRem(index, CityLogicWidth);

    /// <summary>Whether a tile is inside the border of the city.</summary>
    public static bool PositonInCityRange(int x, int y) =>
        Math.Min(x, y) >= CityBorderWidth && Math.Max(x, y) < CityLogicWidth - CityBorderWidth;

    /// <summary>Always false, since the corners of the city belong to its grid.</summary>
    public static bool IsGridInCorner(int x, int y) => false;

    public static bool InSquareRange(Vector2Int a, Vector2Int b, int range) => Math.Abs(a.X - b.X) <= range && Math.Abs(a.Y - b.Y) <= range;

    public static bool ClickedOnBuilding(Vector2Int buildingPos, int buildingWidth, Vector2Int inputPos) =>
        inputPos.X >= buildingPos.X && inputPos.X < buildingPos.X + buildingWidth &&
        inputPos.Y >= buildingPos.Y && inputPos.Y < buildingPos.Y + buildingWidth;

    public static int ManhattanDistance(int originX, int originY, int destX, int destY) =>
        Math.Abs(destX - originX) + Math.Abs(destY - originY);

    /// <summary>Returns the direction from a neighboring tile to a tile; none if the tiles have no common side.</summary>
    public static int GetNextRoadDirection(Vector2Int neighbour, Vector2Int self) => (self.X - neighbour.X, self.Y - neighbour.Y) switch
    {
        (-1, 0) => CityDirection.LEFT,
        (1, 0) => CityDirection.RIGHT,
        (0, 1) => CityDirection.TOP,
        (0, -1) => CityDirection.BOTTOM,
        _ => CityDirection.NONE,
    };

    public static long GetClientEntityId(int buildingIndex, long cityId) => cityId * 8192 + buildingIndex;

    public static string GetBuildingFallBackModel(int size) => "";

    public static bool GetCityPrefs(string? playerId, string? groupId, bool defaultValue) =>
        StoredSettings.GetInt($"{playerId}.{groupId}", defaultValue ? 1 : 0) == 1;

    public static void SetCityPrefs(string? playerId, string? groupId, int value) => StoredSettings.Set($"{playerId}.{groupId}", value);

    public static Vector3 GetCityHallOffsetPos(int hallLevel) => hallMapOffsetMap.GetValueOrDefault(hallLevel);

    public static void ResetStatic()
    {
        GetWorldPosOffset = null;
        GetWorldPosOffsetByGridPos = null;
        mapItemContainer = null;
        cityBasePosOffset = Vector3.Zero;
        pivotOffset = -1;
        hallMapOffsetMap.Clear();
        _fogTileRatio = float.NegativeInfinity;
        CityWallZombieEnabled = true;
    }
}
