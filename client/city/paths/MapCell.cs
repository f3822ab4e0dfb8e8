using System.Numerics;
using Cinderhold;

namespace Game.MapCore.PathFinder;

/// <summary>
/// A cell of the grid for walking figures. This grid is twice as fine as that of the town, so that figures can walk between two
/// buildings and walls can be on the sides of tiles. Tile (x, y) is cell (2x, 2y).
/// </summary>
public class MapCell : QueueNode
{
    public int x { get; set; }
    public int y { get; set; }
    public int index { get; set; }
    public bool isBlock { get; set; }
    public bool isWall { get; set; }

    /// <summary>The previous cell on the path that the last search has found.</summary>
    public MapCell? parent { get; set; }
    public float gCost { get; set; }
    public float hCost { get; set; }
    public float fCost => gCost + hCost;

    /// <summary>The local position in the town, whose axes are swapped. The cell of a tile is in the center of the tile.</summary>
    public Vector3 position => new((y + 1) * CityConst.CityTileRealWidth / 2, (x + 1) * CityConst.CityTileRealWidth / 2, 0);

    /// <summary>The number of the last search in which the cell was completed.</summary>
    internal int ClosedIn;
}

/// <summary>The cell of a tile.</summary>
public sealed class NormalCell : MapCell;

/// <summary>The cell of the side between two tiles.</summary>
public sealed class EdgeCell : MapCell;

/// <summary>The cell of the corner between four tiles.</summary>
public sealed class CornerCell : MapCell;
