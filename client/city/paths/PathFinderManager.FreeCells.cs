using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Game.MapCore.PathFinder;

// Finds free cells around a building or near a cell. The methods return null if all cells are blocked.
public partial class PathFinderManager
{
    private const int FarthestRing = 9;

    private static readonly (int X, int Y)[] _rays = [(-1, 0), (1, 0), (0, -1), (0, 1), (-1, -1), (-1, 1), (1, -1), (1, 1)];

    /// <summary>Returns the first free cell on the outline of an area, beginning at its lowest corner.</summary>
    public MapCell? GetWalkableCellNearBlock(int x, int y, int size)
    {
        var (left, low, length) = OutlineOf(x, y, size);
        return FirstFree(
            Line(left, low, 0, 1, length), Line(left, low, 1, 0, length),
            Line(left + length, low, 0, 1, length), Line(left, low + length, 1, 0, length));
    }

    /// <summary>Returns the first free cell on the outline of an area, beginning at the far end of its lowest row.</summary>
    public MapCell? GetHeroHallPos(int x, int y, int size)
    {
        var (left, low, length) = OutlineOf(x, y, size);
        return FirstFree(
            Line(left + length, low, -1, 0, length + 1), Line(left, low, 0, 1, length),
            Line(left + length, low, 0, 1, length), Line(left, low + length, 1, 0, length));
    }

    public MapCell? GetRandomCellNearBlock(int x, int y, int size)
    {
        var (left, low, length) = OutlineOf(x, y, size);
        var cells = new List<MapCell?>();
        for (int i = 0; i <= length; i++) cells.AddRange(GetCellByInnerPos(left + i, low + length), GetCellByInnerPos(left + i, low));
        for (int i = 0; i <= length; i++) cells.AddRange(GetCellByInnerPos(left, low + i), GetCellByInnerPos(left + length, low + i));
        cells.RemoveAll(static cell => cell == null);
        while (cells.Count > 0)
        {
            int drawn = EngineRandom.Range(0, cells.Count);
            if (!cells[drawn]!.isBlock) return cells[drawn];
            cells.RemoveAt(drawn);
        }
        return null;
    }

    /// <summary>Returns the nearest free cell in the eight directions from a cell. The cell itself is never returned.</summary>
    public MapCell? GetNearestWalkableCell(MapCell cell)
    {
        for (int ring = 1; ring <= FarthestRing; ring++)
            foreach (var (x, y) in _rays)
                if (GetCellByInnerPos(cell.x + x * ring, cell.y + y * ring) is { isBlock: false } free) return free;
        return null;
    }

    private static (int Left, int Low, int Length) OutlineOf(int x, int y, int size) => (2 * x - 1, 2 * y - 1, 2 * size);

    private static MapCell? FirstFree(params IEnumerable<MapCell?>[] lines) =>
        lines.SelectMany(static line => line).FirstOrDefault(static cell => cell is { isBlock: false });

    private IEnumerable<MapCell?> Line(int x, int y, int stepX, int stepY, int count)
    {
        for (int i = 0; i < count; i++) yield return GetCellByInnerPos(x + i * stepX, y + i * stepY);
    }
}
