using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Converts between the tiles of the player's town and positions on the map. Whole numbers are the corners of tiles.</summary>
public static class TownGrid
{
    public static Vector3 ToWorld(float x, float y) => CityUtils.CityFloatGridPosToWorldPos(
        y * CityConst.CityTileRealWidth, x * CityConst.CityTileRealWidth, MapUtils.selfCityX, MapUtils.selfCityY);

    /// <summary>Returns the middle of a square of tiles.</summary>
    public static Vector3 Middle(int x, int y, int size) => ToWorld(x + size / 2f, y + size / 2f);

    public static Vector2 FromWorld(Vector3 world)
    {
        CityUtils.WorldPosToCityFloatGridPos(world, MapUtils.selfCityX, MapUtils.selfCityY, out float x, out float y);
        return new Vector2(x, y) / CityConst.CityTileRealWidth;
    }

    public static Vector2 Under(Vector2 screen) => FromWorld(MapView.Under(screen));
}
