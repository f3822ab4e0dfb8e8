using System;

namespace Cinderhold;

// Finds the cells that a blast cannot reach because other cells block it.
public static partial class ZPatternUtil
{
    /// <summary>
    /// The combinations of cells that block a target x - 1 columns and y - 1 rows away. Each row of the template is one
    /// combination, and all its cells must block.
    /// </summary>
    public sealed class ExploreBlockSet(int x, int y, ZCoordinate[][] template)
    {
        public readonly int x = x;
        public readonly int y = y;
        public readonly ZCoordinate[][] template = template;
    }

    private static readonly ExploreBlockSet[] _exporePatterns =
    [
        new(2, 2, [[new(0, 1), new(1, 0)]]),
        new(2, 3, [[new(0, 1)], [new(1, 1)]]),
        new(3, 2, [[new(1, 0)], [new(1, 1)]]),
        new(3, 3, [[new(1, 0), new(0, 1)], [new(1, 1)], [new(2, 1), new(1, 2)]]),
        new(2, 4, [[new(0, 1)], [new(1, 2)], [new(1, 1), new(0, 2)]]),
        new(4, 2, [[new(1, 0)], [new(2, 1)], [new(1, 1), new(2, 0)]]),
    ];

    public static bool isExploreBlocked(ZCoordinate center, ZCoordinate point, ZEraseMapBase map)
    {
        int dx = point.x - center.x, dy = point.y - center.y;
        if (dx == 0 || dy == 0) return IsBlockedOnTheWay(center, point, map);

        foreach (var set in _exporePatterns)
        {
            if (set.x != Math.Abs(dx) + 1 || set.y != Math.Abs(dy) + 1) continue;
            foreach (var cut in set.template)
                if (IsCut(center, cut, Math.Sign(dx), Math.Sign(dy), map))
                    return true;
        }
        return false;
    }

    private static bool IsBlockedOnTheWay(ZCoordinate center, ZCoordinate point, ZEraseMapBase map)
    {
        var direction = ZCoordinate.MakeDirection(center, point);
        for (var co = center; co != point;)
        {
            co += direction;
            if (map.GetCell(co) is { exploreBlock: true }) return co != point;
        }
        return false;
    }

    private static bool IsCut(ZCoordinate center, ZCoordinate[] cut, int signX, int signY, ZEraseMapBase map)
    {
        foreach (var offset in cut)
            if (map.GetCell(center.x + offset.x * signX, center.y + offset.y * signY) is not { exploreBlock: true })
                return false;
        return true;
    }
}
