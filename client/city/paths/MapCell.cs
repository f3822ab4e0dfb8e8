using System.Numerics;
using Cinderhold;

namespace Game.MapCore.PathFinder;

/// <summary>
/// A cell of the grid that walkers use. That grid is twice as fine as the town's, so that a walker can pass between two
/// buildings and a wall can run along the edge of a tile: tile (x, y) is cell (2x, 2y).
/// </summary>
public class MapCell : QueueNode
{
    public int x { get; set; }
    public int y { get; set; }
    public int index { get; set; }
    public bool isBlock { get; set; }
    public bool isWall { get; set; }

    /// <summary>What the last search left here.</summary>
    public MapCell? parent { get; set; }
    public float gCost { get; set; }
    public float hCost { get; set; }
    public float fCost => gCost + hCost;

    /// <summary>In the town's own frame, whose axes are swapped. A tile's cell lies in the middle of the tile.</summary>
    public Vector3 position => new((y + 1) * CityConst.CityTileRealWidth / 2, (x + 1) * CityConst.CityTileRealWidth / 2, 0);

    /// <summary>The number of the last search that was done with this cell.</summary>
    internal int ClosedIn;
}

/// <summary>A tile.</summary>
public sealed class NormalCell : MapCell;

/// <summary>The side between two tiles.</summary>
public sealed class EdgeCell : MapCell;

/// <summary>The point where four tiles meet.</summary>
public sealed class CornerCell : MapCell;
