using System.Collections.Generic;

namespace Cinderhold;

// The player's moves: which swaps are allowed, whether a move is left, and the shuffle when there is none.
public sealed partial class ZEraseMap
{
    private const int MostPlacements = 101;
    private const int MostExchanges = 30;

    /// <summary>
    /// Whether the pieces of two cells may be swapped. With doSwap, a piece that is blocked by a wall plays its animation.
    /// </summary>
    public bool CanSwap(ZCoordinate from, ZCoordinate to, bool doSwap)
    {
        if (GetCell(from) is not { } a) return false;
        if (GetCell(to) is not { canSwap: true } b)
        {
            var view = a.ObjectOrEmpty.view;
            if (doSwap && view != null) view.PlayHitWallAnim(ZCoordinate.MakeDirection(from, to));
            return false;
        }

        if (!a.canSwap || a.IsBlocked || b.IsBlocked) return false;
        if (a.Object == null && b.Object == null) return false;
        return IsFreeToSwap(a) && IsFreeToSwap(b);
    }

    private bool IsFreeToSwap(ZEraseCell cell)
    {
        // The player can't swap with an empty cell that is about to be filled, but can swap with one that stays empty.
        if (cell.Object is not { } piece)
            return _mapDropState.Get(cell.coordinate.x, cell.coordinate.y) != ZCellDropState.FREE &&
                cell.ObjectOrEmpty.GetCommonValue(ZEraseElement.CommonIntKey.MATCHING) == 0;
        return !piece.dropInfo.hasMove && piece.GetCommonValue(ZEraseElement.CommonIntKey.MATCHING) == 0;
    }

    public void SwapElement(ZCoordinate a, ZCoordinate b)
    {
        var fromA = RemoveElement(a, ZElementLayer.OBJECT, ZCellShape.CENTER);
        var fromB = RemoveElement(b, ZElementLayer.OBJECT, ZCellShape.CENTER);
        if (fromB != null) SetElement(a, fromB, true);
        if (fromA != null) SetElement(b, fromA, true);
    }

    /// <summary>Whether the player has any move left.</summary>
    public bool HasPossibleMove()
    {
        foreach (var cell in _cells)
        {
            if (cell == null) continue;
            if (cell.MsgTarget(ZEraseDefine.MSG_DOUBLE_TAP, ZCellShape.CENTER) != null) return true;
            if (!cell.canSwap) continue;

            foreach (var direction in ZEraseDefine.ALL_DIRS)
            {
                var to = cell.coordinate + direction;
                if (!CanSwap(cell.coordinate, to, false)) continue;
                if (HasSwapAction(cell.ObjectOrEmpty, GetCell(to)!.ObjectOrEmpty)) return true;

                // A match is found from both sides, so half of the swaps are enough for it. Swap actions need all directions.
                if (direction is ZDirection.RIGHT or ZDirection.TOP && MakesPattern(cell.coordinate, to)) return true;
            }
        }
        return false;
    }

    private static bool HasSwapAction(ZEraseElement from, ZEraseElement to) =>
        ZSwapOverUtil.GetActionName(from.GetGroupString(), to.GetGroupString()) != ZSwapOverUtil.DEFAULT_ACTION;

    private bool MakesPattern(ZCoordinate from, ZCoordinate to)
    {
        SwapElement(from, to);
        bool found = ZPatternUtil.HasEasyPattern(this, from) || ZPatternUtil.HasEasyPattern(this, to);
        SwapElement(from, to);
        return found;
    }

    public bool CheckShuffle(bool force) => force || !HasPossibleMove();

    /// <summary>
    /// Shuffles the pieces so that there is a move, and no match unless hasPattern allows it. Returns false and restores the board
    /// when no such order was found.
    /// </summary>
    public bool Shuffle(bool hasPattern)
    {
        var pieces = new List<ZEraseElement>();
        var places = new List<ZCoordinate>();
        foreach (var cell in _cells)
            if (cell is { canShuffle: true } && cell.Remove(ZElementLayer.OBJECT, ZCellShape.CENTER) is { } piece)
            {
                pieces.Add(piece);
                places.Add(cell.coordinate);
            }

        ZEraseElement[] order = [.. pieces];
        for (int placement = 1; ; placement++)
        {
            ZEraseRandom.ArrayShuffle(order);
            if (Place(order, places, hasPattern) && HasPossibleMove()) return true;
            foreach (var place in places) GetCell(place)!.Remove(ZElementLayer.OBJECT, ZCellShape.CENTER);
            if (placement == MostPlacements) break;
        }

        for (int i = 0; i < pieces.Count; i++) SetElement(places[i], pieces[i], true);
        return false;
    }

    private bool Place(ZEraseElement[] order, List<ZCoordinate> places, bool hasPattern)
    {
        int last = order.Length - 1;
        for (int i = 0; i <= last; i++)
        {
            SetElement(places[i], order[i], true);
            if (hasPattern) continue;

            // A piece that completes a match is exchanged for one that has not been placed yet.
            for (int tries = 0; tries < MostExchanges && i < last && ZPatternUtil.HasEasyPattern(this, places[i]); tries++)
            {
                int k = ZEraseRandom.Range(i + 1, last);
                (order[i], order[k]) = (order[k], order[i]);
                GetCell(places[i])!.Remove(ZElementLayer.OBJECT, ZCellShape.CENTER);
                SetElement(places[i], order[i], true);
            }
            if (ZPatternUtil.HasEasyPattern(this, places[i])) return false;
        }
        return true;
    }
}
