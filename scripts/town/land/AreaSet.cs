using System.Numerics;
using Cinderhold;

/// <summary>The town's 8 x 8 areas. A set of areas is stored as a number with one bit for each.</summary>
public static class AreaSet
{
    public const int None = -1, Side = 8, Count = Side * Side;

    public static int Tiles => CityConst.UNLOCK_AREA_SIZE;

    public static ulong Of(int area) => area == None ? 0 : 1UL << area;
    public static bool Has(ulong set, int area) => (set & Of(area)) != 0;
    public static bool Has(ulong set, int column, int row) => Has(set, At(column, row));

    /// <summary>Returns the first tile of a column or row of areas.</summary>
    public static int FirstTile(int columnOrRow) => CityConst.CityBorderWidth + columnOrRow * Tiles;

    /// <summary>Returns the middle of an area, in tiles.</summary>
    public static Vector2 Middle(int area) => new(FirstTile(area % Side) + Tiles / 2, FirstTile(area / Side) + Tiles / 2);

    public static Vector3 Place(int area) => TownGrid.ToWorld(Middle(area).X, Middle(area).Y);

    /// <summary>Returns the area at a position given in tiles, or <see cref="None"/>.</summary>
    public static int Under(Vector2 tile) =>
        tile.X >= FirstTile(0) && tile.Y >= FirstTile(0) ? At((int)(tile.X - FirstTile(0)) / Tiles, (int)(tile.Y - FirstTile(0)) / Tiles) : None;

    private static int At(int column, int row) => column is >= 0 and < Side && row is >= 0 and < Side ? column + row * Side : None;
}
