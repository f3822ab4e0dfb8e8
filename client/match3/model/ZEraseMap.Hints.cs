/*
 * Ranks the moves open to the player and chooses cells where boosters can be placed. GetHintMove
 * walks the swappable cells, and AddHintsOf tries each neighbor through FindMatchOfSwap, which
 * really swaps the pieces, searches for a pattern and swaps them back. FindItemReplace gathers
 * candidate cells and hands them to PickPair or PickApart. PickApart runs GetHintMove itself to
 * avoid cells of promising moves, so both searches share the hint list, the check sets and the
 * grid, and must not be nested.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using ZGame;

namespace Cinderhold;

// Finds the player's possible moves, best first, and suitable cells for boosters.
public sealed partial class ZEraseMap
{
    /// <summary>
    /// Subtracting a from b sorts downwards: for weights 3 and 5 the result is 2, so the 5 goes
    /// first.
    /// </summary>
    private static readonly Comparison<HintMove> _heaviestFirst = (a, b) => b.GetWeight() - a.GetWeight();

    private readonly List<HintMove> _hintMoveList = [];
    /// <summary>
    /// Keys of the swaps already tried in this search. A key is added before CanSwap is asked, so a
    /// refused swap is not asked about again.
    /// </summary>
    private readonly HashSet<int> _checkRecord = [];
    /// <summary>
    /// Cells whose special piece already has a hint, either combined with another special piece or
    /// on its own.
    /// </summary>
    private readonly HashSet<int> _specialCheckRecord = [];

    // A buffer for the swapped pieces, since the pattern search takes an array.
    private readonly ZEraseElement[] _swapped = new ZEraseElement[2];
    private readonly MatchGrid _grid = new();
    private bool _gridKnowsSwaps;

    /// <summary>Returns all possible moves. The next search, including one for boosters, changes the returned list.</summary>
    public List<HintMove> GetHintMove()
    {
        _hintMoveList.Clear();
        _checkRecord.Clear();
        _specialCheckRecord.Clear();
        // Read once per search, before any trial swap. It stays valid through the loop because
        // each trial swap is undone.
        _gridKnowsSwaps = ZPatternUtil.ReadForSwaps(this, _grid);
        foreach (var cell in _cells)
            if (cell is { canSwap: true })
                AddHintsOf(cell);
        OrderedSort.Sort(_hintMoveList, _heaviestFirst);
        return _hintMoveList;
    }

    private void AddHintsOf(ZEraseCell cell)
    {
        var from = cell.coordinate;
        var piece = cell.ObjectOrEmpty;
        bool isSpecial = ZEraseDefine.IsSpecialElement(piece.group);
        foreach (var direction in ZEraseDefine.ALL_DIRS)
        {
            var to = from + direction;
            if (!_checkRecord.Add(ZCoordinateFactory.GetKey2(to, from)) || !CanSwap(from, to, false)) continue;

            var other = GetCell(to)!.ObjectOrEmpty;
            // One swap can give two hints: one for a match it forms, and one below if both pieces
            // are special.
            if (FindMatchOfSwap(from, to, piece, other) is { } match) _hintMoveList.Add(match);
            if (!isSpecial || !ZEraseDefine.IsSpecialElement(other.group)) continue;

            _specialCheckRecord.Add(ZCoordinateFactory.GetKey(to));
            _specialCheckRecord.Add(ZCoordinateFactory.GetKey(from));
            _hintMoveList.Add(new HintMove
            {
                MoveType = GetSpecialSwapHintMoveType(piece.group, other.group),
                From = from,
                To = to,
                Cos = [from, to],
            });
        }

        // This has to follow the loop, which records cells that can combine with a special
        // neighbor. Such a cell gets no hint for triggering it alone. An invalid To marks a move
        // without a swap.
        if (isSpecial && _specialCheckRecord.Add(ZCoordinateFactory.GetKey(from)))
            _hintMoveList.Add(new HintMove
            {
                MoveType = GetTriggerHintMoveType(piece.group),
                From = from,
                To = ZCoordinate.Invalid,
                Cos = [from],
            });
    }

    private HintMove? FindMatchOfSwap(ZCoordinate from, ZCoordinate to, ZEraseElement piece, ZEraseElement other)
    {
        // The grid only rules swaps out. If it is unusable or one of the cells is frozen, the full
        // pattern search decides.
        if (_gridKnowsSwaps && !GetCell(from)!.isFrozen && !GetCell(to)!.isFrozen && !_grid.MayMatchAfterSwap(from, to)) return null;

        // From here the board is really changed. Both ways out repeat the same call to restore it,
        // and any new exit must do so too.
        SwapElement(from, to);
        (_swapped[0], _swapped[1]) = (piece, other);
        var pattern = ZPatternUtil.FindOneErasePattern(this, _swapped);
        if (pattern == null)
        {
            SwapElement(from, to);
            return null;
        }

        // The hint highlights the pieces of the match at their positions before the move, and the cell that the moved piece goes
        // to.
        var members = new List<ZEraseElement>();
        // The pieces are collected while swapped, but their coordinates are read after the swap
        // back, which yields their old positions.
        foreach (var co in pattern.elements) members.Add(GetCell(co)!.ObjectOrEmpty);
        SwapElement(from, to);
        var cos = members.ConvertAll(member => member.coordinate);

        var hint = new HintMove { MoveType = GetNormalSwapHintMoveType(pattern.name), From = from, To = from, Cos = cos };
        if (!cos.Contains(from)) cos.Add(from);
        // If the match includes the piece that started at "to", that piece is the one moving, so
        // the hint is reversed. Swapping (2,3) with (2,4) to match row 3 first gives (0,3), (1,3),
        // (2,4), and ends with (0,3), (1,3), (2,3), From (2,4) and To (2,3).
        if (cos.Contains(to))
        {
            hint.From = to;
            cos.Remove(to);
        }
        else
        {
            cos.Add(to);
            hint.To = to;
            cos.Remove(hint.From);
        }
        return hint;
    }

    private static HintMoveType GetNormalSwapHintMoveType(PatternName name)
    {
        switch (name)
        {
            case PatternName.FIVE_ONE_LINE: return HintMoveType.FiveLineErase;
            case PatternName.FOUR_ONE_LINE_H or PatternName.FOUR_ONE_LINE_V: return HintMoveType.FourLineErase;
            case PatternName.L_STYLE: return HintMoveType.FiveLStyleErase;
            case PatternName.T_STYLE: return HintMoveType.FiveTStyleErase;
            case PatternName.SQUARE: return HintMoveType.FourSquareStyleErase;
            case PatternName.THREE: return HintMoveType.BaseErase;
            default:
                OutputLogger.Error("GetNormalSwapHintMoveType error");
                return HintMoveType.None;
        }
    }

    private static HintMoveType GetTriggerHintMoveType(ZElementGroup group) => group switch
    {
        ZElementGroup.LINE_H or ZElementGroup.LINE_V => HintMoveType.LineTrigger,
        ZElementGroup.BOMB => HintMoveType.BombTrigger,
        ZElementGroup.COLOR_ERASE => HintMoveType.ColorTrigger,
        ZElementGroup.SQUARE_ERASE => HintMoveType.SquareTrigger,
        _ => HintMoveType.None,
    };

    private static HintMoveType GetSpecialSwapHintMoveType(ZElementGroup a, ZElementGroup b)
    {
        // The table lists each pair once, in the order bomb, line, square, color, so HintMoveType
        // must number the triggers in that order. A color piece swapped with a line piece is
        // looked up as line and color. Renumbering would send pairs to None.
        var (weaker, stronger) = GetTriggerHintMoveType(a) <= GetTriggerHintMoveType(b) ? (a, b) : (b, a);
        return (GetTriggerHintMoveType(weaker), GetTriggerHintMoveType(stronger)) switch
        {
            (HintMoveType.LineTrigger, HintMoveType.LineTrigger) => HintMoveType.LineWitchLine,
            (HintMoveType.LineTrigger, HintMoveType.SquareTrigger) => HintMoveType.SquareWitchLine,
            (HintMoveType.LineTrigger, HintMoveType.ColorTrigger) => HintMoveType.ColorWitchLine,
            (HintMoveType.BombTrigger, HintMoveType.LineTrigger) => HintMoveType.BombWitchLine,
            (HintMoveType.BombTrigger, HintMoveType.BombTrigger) => HintMoveType.BombWitchBomb,
            (HintMoveType.BombTrigger, HintMoveType.SquareTrigger) => HintMoveType.BombWitchSquare,
            (HintMoveType.BombTrigger, HintMoveType.ColorTrigger) => HintMoveType.ColorWitchBomb,
            (HintMoveType.SquareTrigger, HintMoveType.SquareTrigger) => HintMoveType.SquareWitchSquare,
            (HintMoveType.SquareTrigger, HintMoveType.ColorTrigger) => HintMoveType.ColorWitchSquare,
            (HintMoveType.ColorTrigger, HintMoveType.ColorTrigger) => HintMoveType.ColorWitchColor,
            _ => HintMoveType.None,
        };
    }

    /// <summary>
    /// Finds cells for a number of boosters; with boosterBeside, two of them are neighbors. Returns fewer cells when there are not
    /// enough, and null when there are none.
    /// </summary>
    public List<ZCoordinate>? FindItemReplace(IReadOnlyList<ZElementName> names, bool boosterBeside)
    {
        var normal = new List<ZCoordinate>();
        var empty = new List<ZCoordinate>();
        foreach (var cell in _cells)
        {
            // Skips gaps in the board, frozen cells and cells without a positive weight, so the
            // weighted draws below see only positive weights.
            if (cell is not { isFrozen: false } || Weight(cell.coordinate) <= 0) continue;
            var piece = cell.GetTopElement(ZElementLayer.OBJECT);
            // A bubble is looked through: the cell counts by the piece under it, or as empty if
            // there is none.
            if (piece?.group == ZElementGroup.BUBBLE) piece = cell.Object;
            if (piece == null) empty.Add(cell.coordinate);
            else if (piece.group == ZElementGroup.NORMAL) normal.Add(cell.coordinate);
        }
        if (normal.Count == 0 && empty.Count == 0) return null;

        // Only PickPair relies on this order, since it takes empty cells from the front.
        SortLowRowsFirst(empty);
        return boosterBeside ? PickPair(names.Count, normal, empty) : PickApart(names.Count, normal, empty);
    }

    // The order within a row is random, with one draw for each comparison. A faster sorting algorithm could fail with such
    // inconsistent comparisons.
    private static void SortLowRowsFirst(List<ZCoordinate> cells)
    {
        for (int i = 1; i < cells.Count; i++)
            for (int j = i; j > 0 && ComesFirst(cells[j], cells[j - 1]); j--)
                (cells[j], cells[j - 1]) = (cells[j - 1], cells[j]);

        static bool ComesFirst(ZCoordinate a, ZCoordinate b) => a.y != b.y ? a.y < b.y : ZEraseRandom.Range(0, 1) == 1;
    }

    private int Weight(ZCoordinate co) => _itemGenWeight.Get(co.x, co.y);

    /// <summary>
    /// The weights are listed in the order of the cells, so the drawn index fits both. The list
    /// must not be empty.
    /// </summary>
    private ZCoordinate PickByWeight(List<ZCoordinate> cells) =>
        cells[GameUtils.RandomIndexByWeight([.. cells.Select(Weight)])];

    private List<ZCoordinate> PickApart(int count, List<ZCoordinate> normal, List<ZCoordinate> empty)
    {
        // Pieces that could soon form a better match are used only if there are no others.
        var blocked = new List<ZCoordinate>();
        foreach (var hint in GetHintMove().Where(hint => hint.IsMerge()))
        {
            if (!blocked.Contains(hint.From)) blocked.Add(hint.From);
            // The piece at To is swapped away rather than matched, so its cell stays available.
            // ToArray completes the filter before AddRange extends the list that the filter reads.
            blocked.AddRange(hint.Cos.Where(co => co != hint.To && !blocked.Contains(co)).ToArray());
        }

        var result = new List<ZCoordinate>();
        for (int i = 0; i < count; i++)
        {
            // Rebuilt each round because result grows. An unblocked empty cell is preferred to a
            // blocked normal one. When all four lists are empty nothing is added, so asking for 3
            // with 2 cells returns 2.
            IEnumerable<List<ZCoordinate>> choices =
            [
                [.. normal.Except(result).Except(blocked)],
                [.. empty.Except(result).Except(blocked)],
                [.. normal.Except(result)],
                [.. empty.Except(result)],
            ];
            if (choices.FirstOrDefault(cells => cells.Count > 0) is { } cells) result.Add(PickByWeight(cells));
        }
        return result;
    }

    private List<ZCoordinate> PickPair(int count, List<ZCoordinate> normal, List<ZCoordinate> empty)
    {
        var result = new List<ZCoordinate>();
        bool paired = false;
        while (result.Count < count && normal.Count > 0)
        {
            var cell = PickByWeight(normal);
            Take(cell);
            // A neighbor needs room for one more: with count 1, nothing is left after the first
            // cell and no pair is made.
            if (paired || count - result.Count < 1) continue;

            // Take has already removed the cell, so it cannot be paired with itself. The first
            // neighbor in the list is used, without weighting.
            int neighbor = normal.FindIndex(cell.IsConnect);
            if (neighbor < 0) continue;
            Take(normal[neighbor]);
            paired = true;
        }
        // Empty cells only fill the places left once the normal cells have run out.
        result.AddRange(empty.Take(count - result.Count));
        return result;

        void Take(ZCoordinate cell)
        {
            result.Add(cell);
            normal.Remove(cell);
        }
    }
}
