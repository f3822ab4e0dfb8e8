using System;
using System.Collections.Generic;

namespace Cinderhold;

// Chooses colors to erase and cells for new elements. The order of the candidates matters, since the random source draws an index.
public static partial class ZMapPickUtil
{
    private static readonly MagicTargetControlTower MagicTargetCtl = new();

    // The number of rows that <see cref="BirdsNestFirstRow"/> has searched; 0 while it is not running.
    private static int loopCount;

    /// <summary>Returns the cells with plain pieces of a color that a color eraser can reach.</summary>
    public static List<ZCoordinate> SameColor(ZEraseMap map, int color)
    {
        var cells = new List<ZCoordinate>();
        for (int x = 0; x < map.width; x++)
            for (int y = 0; y < map.height; y++)
                if (ErasableColor(map, x, y) == color)
                    cells.Add(new(x, y));
        return cells;
    }

    /// <summary>
    /// Returns and reserves the most frequent color that no other eraser has reserved. In a tie, the color with the higher number
    /// wins.
    /// </summary>
    public static int GetMagicMaxColor(ZEraseMap map)
    {
        var counts = new int[(int)ZEraseElementColor.Purple + 1];
        for (int x = 0; x < map.width; x++)
            for (int y = 0; y < map.height; y++)
                counts[ErasableColor(map, x, y)]++;

        int best = (int)ZEraseElementColor.Blue, most = 0;
        for (int color = (int)ZEraseElementColor.Blue; color < counts.Length; color++)
        {
            if (MagicTargetCtl.Get(color) || counts[color] < most) continue;
            best = color;
            most = counts[color];
        }
        MagicTargetCtl.Add(best);
        return best;
    }

    public static void RemoveMagicColor(int color) => MagicTargetCtl.Remove(color);

    // Returns the color of the plain piece in a cell, or 0 if there is none that can be erased.
    private static int ErasableColor(ZEraseMap map, int x, int y) =>
        map.GetCell(x, y) is { hideObject: false } cell
        && cell.Get(ZElementLayer.OBJECT, ZCellShape.CENTER) is { group: ZElementGroup.NORMAL } piece
        && !IsMatching(piece)
            ? piece.color
            : 0;

    /// <summary>
    /// Chooses the target cells of a nest. It searches row by row, downwards from the given one, until there are enough.
    /// </summary>
    public static List<ZCoordinate> BirdsNestFirstRow(ZEraseMap map, int limit, ZElementName genElement, int rowIndex,
        List<ZCoordinate>? oldCosList)
    {
        List<ZCoordinate> picked = oldCosList ?? [];
        int row = rowIndex - loopCount++;
        if (row < 0)
        {
            loopCount = 0;
            return picked;
        }

        var candidates = new List<ZCoordinate>();
        for (int x = 0; x < map.width; x++)
            if (IsNestTarget(map, new(x, row), genElement))
                candidates.Add(new(x, row));

        picked = [.. picked];
        if (picked.Count + candidates.Count < limit)
        {
            picked.AddRange(candidates);
            return BirdsNestFirstRow(map, limit, genElement, rowIndex, picked);
        }
        while (picked.Count < limit) picked.Add(TakeRandom(candidates));
        loopCount = 0;
        return picked;
    }

    private static bool IsNestTarget(ZEraseMap map, ZCoordinate co, ZElementName genElement)
    {
        if (map.GetCell(co) is not { } cell || ZPatternHelper.birdGenCoList.Contains(co)) return false;
        if (cell.GetTopElement(ZElementLayer.SAND) == null) return true;
        var piece = cell.Get(ZElementLayer.OBJECT, ZCellShape.CENTER);
        return IsNormal(piece) && piece!.name != genElement && !cell.hideObject;
    }

    private static ZCoordinate TakeRandom(List<ZCoordinate> candidates)
    {
        int index = ZEraseRandom.Range(0, candidates.Count - 1);
        var taken = candidates[index];
        candidates.RemoveAt(index);
        return taken;
    }

    /// <summary>Draws a number from 0 to count, including count. For an index, pass the last one.</summary>
    public static int RandomPos(int count) => ZEraseRandom.Range(0, count);

    /// <summary>Chooses the cell for the collectable of a generator.</summary>
    public static ZCoordinate CollectionGen(ZEraseMap map, ZCoordinate center, List<ZCoordinate>? except)
    {
        var candidates = LandingCells(map, center, except);
        candidates.RemoveAll(co => map.collectPoints.Contains(co));
        if (candidates.Count == 0) return ZCoordinate.Invalid;

        OrderedSort.Sort(candidates, (a, b) => Weight(b).CompareTo(Weight(a)));
        int last = 0;
        while (last + 1 < candidates.Count && Weight(candidates[last + 1]) == Weight(candidates[0])) last++;
        return candidates[ZEraseRandom.Range(0, last)];

        int Weight(ZCoordinate co) => map.GetCollectionGenWeight(co.x, co.y);
    }

    /// <summary>Chooses the cell for the content of a gift box.</summary>
    public static ZCoordinate GiftBoxDrop(ZEraseMap map, ZCoordinate center, List<ZCoordinate>? except)
    {
        var candidates = LandingCells(map, center, except);
        if (candidates.Count == 0) return ZCoordinate.Invalid;

        OrderedSort.Sort(candidates, (a, b) => Weight(b).CompareTo(Weight(a)));
        var best = candidates.FindAll(co => Weight(co) == Weight(candidates[0]));
        return best[ZEraseRandom.Range(0, best.Count - 1)];

        int Weight(ZCoordinate co) => map.GetGiftBoxGenWeight(co.x, co.y);
    }

    // The lowest row is excluded, since elements there would be collected immediately.
    private static List<ZCoordinate> LandingCells(ZEraseMap map, ZCoordinate center, List<ZCoordinate>? except)
    {
        var cells = new List<ZCoordinate>();
        for (int x = 0; x < map.width; x++)
            for (int y = 1; y < map.height; y++)
            {
                var co = new ZCoordinate(x, y);
                if (co != center && except?.Contains(co) != true
                    && map.GetCell(co) is { isFrozen: false } cell
                    && cell.GetTopElement(ZElementLayer.SAND) is { group: ZElementGroup.NORMAL } top && !IsMatching(top))
                    cells.Add(co);
            }
        return cells;
    }

    // The cells around an iceberg, which covers 2 x 2 cells.
    private static readonly ZCoordinate[] ICEBREG_OFFSETS =
    [
        new(-1, -1), new(-1, 0), new(-1, 1), new(-1, 2), new(0, -1), new(0, 2),
        new(1, -1), new(1, 2), new(2, -1), new(2, 0), new(2, 1), new(2, 2),
    ];

    /// <summary>Chooses the next cell to freeze; the second coordinate is the iceberg.</summary>
    public static ZCoordinate[]? GenIce(ZEraseMap map, List<ZCoordinate> cos, List<ZCoordinate> except)
    {
        // A cell next to two icebergs is listed twice and so has twice the chance.
        var candidates = new List<ZCoordinate[]>();
        foreach (var iceberg in cos)
            foreach (var offset in ICEBREG_OFFSETS)
            {
                var at = iceberg + offset;
                if (HasOpenPiece(map, at) && !except.Contains(at)) candidates.Add([at, iceberg]);
            }
        return candidates.Count == 0 ? null : candidates[ZEraseRandom.Range(0, candidates.Count - 1)];
    }

    /// <summary>Chooses the next cell for spreading sand.</summary>
    public static ZCoordinate GenSpreadSand(ZEraseMap map, List<ZCoordinate> cos, List<ZCoordinate> except)
    {
        var candidates = new List<ZCoordinate>();
        foreach (var sand in cos)
            foreach (var dir in ZEraseDefine.ALL_DIRS)
            {
                var at = sand + dir;
                if (map.GetCell(at) is { } cell && cell.Get(ZElementLayer.SAND, ZCellShape.CENTER) == null
                    && !cell.HasSpreadBlockElement() && !except.Contains(at))
                    candidates.Add(at);
            }
        return candidates.Count == 0 ? ZCoordinate.Invalid : candidates[ZEraseRandom.Range(0, candidates.Count - 1)];
    }

    /// <summary>Chooses up to four cells for bubbles.</summary>
    public static ZCoordinate[] GenBubble(ZEraseMap map)
    {
        const int bubbles = 4;
        var candidates = new List<ZCoordinate>();
        for (int x = 0; x < map.width; x++)
            for (int y = 0; y < map.height; y++)
                if (HasOpenPiece(map, new(x, y)))
                    candidates.Add(new(x, y));

        // All candidates have the same weight, but the sort still reorders a long list, and recorded battles depend on this order.
        OrderedSort.Sort(candidates, (_, _) => 0);
        if (candidates.Count <= bubbles) return [.. candidates];

        var picked = new ZCoordinate[bubbles];
        for (int i = 0; i < bubbles; i++) picked[i] = TakeRandom(candidates);
        return picked;
    }

    private static bool HasOpenTop(ZEraseMap map, ZCoordinate co) =>
        map.GetTopElement(co) is { } top && top.group != ZElementGroup.FLAP;

    // A piece that is being matched is skipped. It will be removed, and the new cover would be left over an empty cell.
    private static bool HasOpenPiece(ZEraseMap map, ZCoordinate co) =>
        IsUncovered(map, co) && Piece(map, co) is { } piece && IsNormal(piece) && !IsMatching(piece);

    internal static bool IsUncovered(ZEraseMap map, ZCoordinate co) => map.GetElement(co, ZElementLayer.Top, ZCellShape.CENTER) == null;
}
