using System;
using System.Numerics;

namespace Cinderhold;

/// <summary>
/// The fall of an element: the moves from cell to cell that its view still has to make. On the board the element is in the last of
/// these cells already.
/// </summary>
public sealed class ZDropInfo
{
    public struct Move
    {
        public ZEraseDropType dropType;
        public ZCoordinate from;
        public ZCoordinate to;

        /// <summary>
        /// The state of the move. 1 for a new piece whose spawner has an animation. A move across a gap or through a worm hole
        /// takes two entries: 1 while the piece fades out, 2 while it fades in.
        /// </summary>
        public int state;

        /// <summary>Whether the piece has started this move.</summary>
        public bool triggered;
    }

    // A ring buffer. Every piece has one, and most falls have only one or two moves.
    private Move[] _moves = new Move[2];
    private int _first;
    private int _count;

    /// <summary>The position of the piece in board pixels.</summary>
    public Vector2 position;

    /// <summary>Whether the piece is falling: it has left its cell and has not landed yet.</summary>
    public bool isDropState;

    /// <summary>The speed in pixels per second.</summary>
    public float fallingSpeed;

    /// <summary>Whether the battle's clock has the piece in its list of falling pieces.</summary>
    internal bool IsFollowed;

    public bool hasMove => _count > 0;

    public int moveCount => _count;

    /// <summary>Whether a spawner has just made the piece.</summary>
    public bool isGen => _count > 0 && currentMove.dropType == ZEraseDropType.GENERATE;

    /// <summary>The current move. Check <see cref="hasMove"/> first.</summary>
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
