/*
 * Collects elements from the board by kind and works out which rope pieces to remove. The position
 * finders pass a layer and a test to Find, which visits the columns from x = 0 and returns anchor
 * coordinates. The penguin finders read the object layer of each cell directly and return the
 * elements themselves, without the flap check. GetEraseRope starts from the rope data instead and
 * looks up the board element for each listed cell.
 */
using System;
using System.Collections.Generic;

namespace Cinderhold;

// Finds elements of certain kinds.
public static partial class ZMapPickUtil
{
    public static List<ZCoordinate> GetIceBergs(ZEraseMap map) =>
        Find(map, ZElementLayer.OBJECT, element => element.group == ZElementGroup.ICEBERG);

    public static List<ZCoordinate> GetSpreadSands(ZEraseMap map) =>
        Find(map, ZElementLayer.SAND, element => element.group == ZElementGroup.SPREAD_SAND);

    public static List<ZCoordinate> GetLayerOneJewelryBoxs(ZEraseMap map) =>
        Find(map, ZElementLayer.OBJECT, element => element is { group: ZElementGroup.JEWELRY_BOX, name: ZElementName.JEWELRY_BOX1 });

    public static List<ZCoordinate> GetLayerTwoJewelryBoxs(ZEraseMap map) =>
        Find(map, ZElementLayer.OBJECT, element => element is { group: ZElementGroup.JEWELRY_BOX, name: ZElementName.JEWELRY_BOX2 });

    // Returns the anchor cells without duplicates. Cells under a flap are skipped.
    private static List<ZCoordinate> Find(ZEraseMap map, ZElementLayer layer, Predicate<ZEraseElement> match)
    {
        var found = new List<ZCoordinate>();
        for (int x = 0; x < map.width; x++)
            for (int y = 0; y < map.height; y++)
            {
                var at = new ZCoordinate(x, y);
                // The flap check applies to the visited cell, while the result holds the element's
                // anchor, so an element met again through another of its cells is added only once.
                if (HasOpenTop(map, at) && map.GetElement(at, layer, ZCellShape.CENTER) is { } element && match(element)
                    && !found.Contains(element.coordinate))
                    found.Add(element.coordinate);
            }
        return found;
    }

    /// <summary>
    /// Both the class and the group must match; a null cell gives null.
    /// </summary>
    public static ZErasePenguinElement? GetCellZErasePenguinElement(ZEraseCell? cell) =>
        cell?.GetOrEmpty(ZElementLayer.OBJECT, ZCellShape.CENTER) is ZErasePenguinElement { group: ZElementGroup.PENGUIN } penguin
            ? penguin
            : null;

    public static List<ZErasePenguinElement> GetPenguinList(ZEraseMap map)
    {
        var penguins = new List<ZErasePenguinElement>();
        // Goes column by column, so the list is ordered by x and then by y.
        for (int x = 0; x < map.width; x++) penguins.AddRange(GetPenguinList(map, x));
        return penguins;
    }

    public static List<ZErasePenguinElement> GetPenguinList(ZEraseMap map, int x)
    {
        var penguins = new List<ZErasePenguinElement>();
        for (int y = 0; y < map.height; y++)
            if (GetCellZErasePenguinElement(map.GetCell(x, y)) is { } penguin)
                penguins.Add(penguin);
        return penguins;
    }

    /// <summary>
    /// Returns the rope pieces to remove, cell by cell. Where ropes cross, only the last piece is removed; the others shake.
    /// </summary>
    public static List<ZEraseRopeElement.EraseRope> GetEraseRope(ZEraseMap map, List<ZEraseMapData.RopeData> ropes)
    {
        var cells = new List<(ZCoordinate At, List<ZEraseRopeElement.EraseRope> Pieces)>();
        foreach (var rope in ropes)
            for (int i = 0; i < rope.ropeCells.Count; i++)
            {
                var at = rope.ropeCells[i];
                // Listed cells without a rope element are skipped but still counted by i, so
                // ropeCellIndex stays the position in ropeCells.
                if (Piece(map, at) is not ZEraseRopeElement element) continue;
                // If the cell is not listed yet, Find returns a default tuple, whose Pieces is
                // null.
                var pieces = cells.Find(cell => cell.At == at).Pieces;
                if (pieces == null) cells.Add((at, pieces = []));
                pieces.Add(new ZEraseRopeElement.EraseRope
                {
                    isHead = element.name is ZElementName.ROPE_HEAD1 or ZElementName.ROPE_HEAD2,
                    e = element,
                    ropeIndex = rope.ropeIndex,
                    ropeCellIndex = i,
                    animationType = 0,
                });
            }

        var result = new List<ZEraseRopeElement.EraseRope>();
        foreach (var (_, pieces) in cells)
        {
            // The piece with the highest ropeCellIndex must come last, because the loop below
            // marks all but the last. With indices 4 and 1 in one cell, the order becomes 1, 4:
            // piece 1 gets animationType 1 and piece 4 keeps 0.
            OrderedSort.Sort(pieces, (a, b) => a.ropeCellIndex.CompareTo(b.ropeCellIndex));
            for (int i = 0; i < pieces.Count - 1; i++) pieces[i].animationType = 1;
            result.AddRange(pieces);
        }
        return result;
    }
}
