using System;
using System.Numerics;

namespace Cinderhold;

/// <summary>The fall of one element: the cells it still has to pass. The board already has it in the last of them.</summary>
public sealed class ZDropInfo
{
    public struct Move
    {
        public ZEraseDropType dropType;
        public ZCoordinate from;
        public ZCoordinate to;

        /// <summary>1 for a new piece whose spawner shows itself. A way through a gap or a worm hole has two moves:
        /// 1 where the piece fades out, 2 where it fades in again.</summary>
        public int state;

        /// <summary>The piece is on this move.</summary>
        public bool triggered;
    }

    // A ring: most falls are one or two moves long, and every piece has one.
    private Move[] _moves = new Move[2];
    private int _first;
    private int _count;

    /// <summary>Where the piece is, in pixels of the board.</summary>
    public Vector2 position;

    /// <summary>It has left its place and has not landed yet.</summary>
    public bool isDropState;

    /// <summary>Pixels a second.</summary>
    public float fallingSpeed;

    /// <summary>The battle's clock has it among what falls.</summary>
    internal bool IsFollowed;

    public bool hasMove => _count > 0;

    public int moveCount => _count;

    /// <summary>A spawner has just made it.</summary>
    public bool isGen => _count > 0 && currentMove.dropType == ZEraseDropType.GENERATE;

    /// <summary>The move it is on. Ask <see cref="hasMove"/> first.</summary>
    public ref Move currentMove
    {
        get
        {
            if (_count == 0) throw new InvalidOperationException("The element is not falling: it has no move");
            return ref _moves[_first];
        }
    }

    public void AddDrop(ZCoordinate from, ZCoordinate to, int state, ZEraseDropType dropType)
    {
        if (_count == _moves.Length) Grow();
        _moves[(_first + _count++) % _moves.Length] = new Move { from = from, to = to, state = state, dropType = dropType };
    }

    public void FinishCurrentMove()
    {
        if (_count == 0) return;
        _first = (_first + 1) % _moves.Length;
        if (--_count == 0) MatchGrid.BoardChanges++;
    }

    public void Clear()
    {
        _first = _count = 0;
        MatchGrid.BoardChanges++;
    }

    private void Grow()
    {
        var moves = new Move[_moves.Length * 2];
        for (int i = 0; i < _count; i++) moves[i] = _moves[(_first + i) % _moves.Length];
        _moves = moves;
        _first = 0;
    }
}
