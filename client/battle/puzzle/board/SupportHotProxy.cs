using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Finds the swaps that form a match on the small board.</summary>
public class SupportHotProxy
{
    private const int ShortestMatch = 3;

    public static readonly IReadOnlyList<Vector2Int> aroundList = [new(0, 1), new(0, -1), new(1, 0), new(-1, 0)];

    /// <summary>The pieces of the last match that was found.</summary>
    public List<MatchItemHotProxy> NeiObjOld = [];
    private readonly List<MatchItemHotProxy> listCol = [], listRow = [];

    /// <summary>Returns the first neighbor in whose cell the piece at (x, y) would form a match.</summary>
    public MatchItemHotProxy? MoveChecker(int x, int y)
    {
        var board = SysModelHotProxy.Instance;
        if (board.GetItem(x, y) is not { } piece) return null;
        foreach (var step in aroundList)
            if (board.GetItem(x + step.X, y + step.Y) is { } neighbor && CanMove(piece, neighbor))
                return neighbor;
        return null;
    }

    /// <summary>True if <paramref name="obj"/> would make a match in the cell of <paramref name="item"/>.</summary>
    public bool CanMove(MatchItemHotProxy obj, MatchItemHotProxy item)
    {
        obj.GetColl(item.OrderX, item.OrderY, obj._Type, null, listCol);
        obj.GetRow(item.OrderX, item.OrderY, obj._Type, null, listRow);
        listCol.Add(item);
        listCol.AddRange(listRow);
        if (listCol.Count < ShortestMatch) return false;
        NeiObjOld = [.. listCol];
        return true;
    }

    /// <summary>Always returns null. The scripts call <see cref="MoveChecker"/> for each cell instead.</summary>
    public MatchItemHotProxy? IsNoMoreMove() => null;
}
