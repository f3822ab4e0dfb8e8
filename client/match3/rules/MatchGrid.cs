using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>
/// A copy of the board with a number for each cell; pieces with equal numbers can match. It is a fast check that there is no match,
/// which is the result of most searches: after every drop step, and for most swaps that the hint search tries.
/// </summary>
internal sealed class MatchGrid
{
    // The margin has room for the widest shape at each edge of the largest board, so that array indices need no bounds checks.
    private const int Margin = 8;
    private const int Stride = ZEraseDefine.MAX_MAP_H + Margin;
    private const int Size = (ZEraseDefine.MAX_MAP_W + 2 * Margin) * Stride + Margin;

    /// <summary>Counts the changes that can affect matches. While the counter stays the same, earlier results are still valid.</summary>
    public static int BoardChanges;

    private readonly ushort[] _kinds = new ushort[Size];
    private readonly List<ushort> _matching = [];

    // The cells whose kind has changed since the last search. On a board that had no match, every new match contains one of them.
    private readonly List<int> _changed = [];
    private bool _hadNoMatch;
    private ZEraseMapBase? _map;
    private int _readAt;
    private MatchShapes? _shapes;
    private int _width;
    private int _height;

    public static int Step(int x, int y) => x * Stride + y;

    private static int At(ZCoordinate co) => (co.x + Margin) * Stride + Margin / 2 + co.y;

    /// <summary>Copies the kinds of all pieces from the board.</summary>
    public void Read(ZEraseMapBase map, List<ZPatternUtil.PatternSet> templates)
    {
        var shapes = MatchShapes.Of(templates, _shapes);
        if (_map != map || _shapes != shapes || _changed.Count > 0) _hadNoMatch = false;
        _map = map;
        _shapes = shapes;
        _readAt = BoardChanges;
        IsAtRest = true;
        _changed.Clear();
        if (!CanTell) return;

        if (_width != map.width || _height != map.height) Array.Clear(_kinds);
        (_width, _height) = (map.width, map.height);
        for (int x = 0; x < _width; x++)
        {
            var column = map.Column(x);
            int first = At(new ZCoordinate(x, 0));
            var kinds = _kinds.AsSpan(first, _height);
            for (int y = 0; y < column.Length; y++)
            {
                ushort kind = KindOf(column[y]);
                if (kind == kinds[y]) continue;
                kinds[y] = kind;
                if (kind != 0) _changed.Add(first + y);
            }
        }
    }

    public void Forget() => _map = null;

    // False if a template is wider than the margin. The grid then reports that a match is possible everywhere.
    private bool CanTell => _shapes!.Reach <= Margin / 2;

    /// <summary>Whether no piece is falling or locked against matches.</summary>
    public bool IsAtRest { get; private set; }

    /// <summary>Whether the board has not changed since the last call of <see cref="Read"/>.</summary>
    public bool IsUpToDate(ZEraseMapBase map) => _map == map && _readAt == BoardChanges;

    private ushort KindOf(ZEraseCell? cell)
    {
        if (cell is not { isFrozen: false, canSwap: true, Object: { canMatch: true } piece } ||
            piece.GetCommonValue(ZEraseElement.CommonIntKey.MATCHING) != 0)
            return 0;

        // A match with a piece that is falling or locked does not count.
        if (!piece.dropInfo.hasMove && !piece.IgnoreMatchErase) return KindOf(piece.group, piece.color);
        IsAtRest = false;
        return 0;
    }

    private static ushort KindOf(ZElementGroup group, int color) => (ushort)(1 + (int)group * 16 + (color & 15));

    /// <summary>Whether the board may have a match.</summary>
    public bool MayMatch()
    {
        _matching.Clear();
        if (!CanTell) return true;
        if (_hadNoMatch)
        {
            foreach (int at in _changed) Note(_shapes!.Through, at);
        }
        else
        {
            for (int x = 0; x < _width; x++)
            {
                int first = At(new ZCoordinate(x, 0));
                for (int at = first; at < first + _height; at++)
                    if (_kinds[at] != 0)
                        Note(_shapes!.From, at);
            }
        }
        _changed.Clear();
        _hadNoMatch = _matching.Count == 0;
        return !_hadNoMatch;
    }

    private void Note(int[][] shapes, int at)
    {
        if (FitsOne(shapes, at) && !_matching.Contains(_kinds[at])) _matching.Add(_kinds[at]);
    }

    /// <summary>Whether the last search found a possible match for pieces of this kind.</summary>
    public bool MayMatch(ZEraseElement piece) => !CanTell || _matching.Contains(KindOf(piece.group, piece.color));

    /// <summary>Whether a swap may make a match, on a board without matches.</summary>
    public bool MayMatchAfterSwap(ZCoordinate from, ZCoordinate to)
    {
        if (!CanTell) return true;
        int a = At(from), b = At(to);
        (_kinds[a], _kinds[b]) = (_kinds[b], _kinds[a]);
        bool found = (_kinds[a] != 0 && FitsOne(_shapes!.Through, a)) || (_kinds[b] != 0 && FitsOne(_shapes!.Through, b));
        (_kinds[a], _kinds[b]) = (_kinds[b], _kinds[a]);
        return found;
    }

    private bool FitsOne(int[][] shapes, int at)
    {
        ushort kind = _kinds[at];
        foreach (int[] steps in shapes)
        {
            int i = 0;
            while (i < steps.Length && _kinds[at + steps[i]] == kind) i++;
            if (i == steps.Length) return true;
        }
        return false;
    }
}
