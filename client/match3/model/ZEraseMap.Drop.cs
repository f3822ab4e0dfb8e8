using System;
using System.Collections.Generic;

namespace Cinderhold;

// Refills the board, one drop step at a time. A drop step runs in every second tick and visits every cell, so this code allocates
// nothing and makes the cheapest checks first.
public sealed partial class ZEraseMap
{
    public enum ZCellDropState
    {
        UNKNOW = 0,

        /// <summary>No piece can fall into the cell.</summary>
        BLOCK = 1,

        /// <summary>Pieces from a spawner can reach the cell.</summary>
        FREE = 2,
    }

    private enum Source
    {
        Neighbor,
        WormHole,
        Air,
    }

    private static readonly ZDirection[] topDirectionArray = [ZDirection.LEFT_TOP, ZDirection.RIGHT_TOP];
    private static readonly ZDirection[] topDirectionArray2 = [ZDirection.RIGHT_TOP, ZDirection.LEFT_TOP];
    private static readonly ZDirection[] bottomDirectionArray = [ZDirection.LEFT_BOTTOM, ZDirection.RIGHT_BOTTOM];
    private static readonly ZDirection[] rightDirectionArray = [ZDirection.RIGHT_TOP, ZDirection.RIGHT_BOTTOM];
    private static readonly ZDirection[] leftDirectionArray = [ZDirection.LEFT_BOTTOM, ZDirection.LEFT_TOP];

    private readonly ZMapUtil<ZCellDropState> _mapDropState;
    private bool _mapDropStateDirty = true;
    private int _randomTopDirIndex;

    /// <summary>The pieces that started to move in the last drop step, in this order.</summary>
    private readonly HashSet<ZEraseElement> dropList = new(ZEraseElement.EqualityComparer);
    private readonly List<ZCoordinate> _pending = [];
    private readonly List<ZEraseElement> _newPieces = [];

    /// <summary>The number of drop steps with moving pieces since the last check for missing birds and penguins.</summary>
    private int continueDropTimes;

    /// <summary>The value of <see cref="ZEraseCell.PiecesGone"/> when every cell had a piece; -1 while some cells are empty.</summary>
    private int _fullSince = -1;

    /// <summary>The number of consecutive drop steps in which pieces moved but no new piece was made.</summary>
    private int _stepsWithoutNew;

    // On a board without active spawners, pieces could circle through a worm hole forever. After this many steps the worm holes are
    // closed until the player's next move.
    private bool AreHolesClosed => _stepsWithoutNew > 4 * _width * _height;

    // All pages of a battle use the drop direction of the current page.
    private int RunningDropDirection => (ZEraseFlow.Running?.eraseMap ?? this)._dropDirection;

    /// <summary>
    /// Whether an empty cell skipped the last drop step because of its delay. On boards where pieces fall sideways or upwards,
    /// nothing may move in such a step although the board is not full yet.
    /// </summary>
    internal bool HasDelayedCell { get; private set; }

    /// <summary>Reopens the worm holes.</summary>
    internal void OpenHoles() => _stepsWithoutNew = 0;

    public void DirtyMapDrop() => _mapDropStateDirty = true;

    public void SetDropState(ZCoordinate co, ZCellDropState state) => _mapDropState.Set(co.x, co.y, state);

    /// <summary>Runs one drop step and returns the pieces that moved. The next step changes the returned set.</summary>
    public HashSet<ZEraseElement> DropOneSeg()
    {
        UpdateDropState();
        bool finished = DropOneTurn();
        if (dropList.Count == 0) return dropList;
        _stepsWithoutNew++;

        if (finished)
        {
            continueDropTimes = 0;
            CheckCollection();
        }
        if (++continueDropTimes >= 2 * _height)
        {
            continueDropTimes = 0;
            CheckCollection();
        }
        return dropList;
    }

    /// <summary>Recalculates which cells pieces can reach, if the board has changed in a way that affects it.</summary>
    public void UpdateDropState()
    {
        if (!_mapDropStateDirty) return;
        _mapDropStateDirty = false;
        _mapDropState.Clear(ZCellDropState.UNKNOW);

        int waiting = int.MaxValue;
        while (true)
        {
            int left = DecideDropStates();
            if (left == 0) return;
            if (left == waiting) break;
            waiting = left;
        }

        // The remaining cells wait for each other in a ring, so no piece will ever fall there.
        for (int x = 0; x < _width; x++)
            for (int y = 0; y < _height; y++)
                if (_mapDropState.Get(x, y) == ZCellDropState.UNKNOW)
                    _mapDropState.Set(x, y, ZCellDropState.BLOCK);
    }

    /// <summary>Checks all undecided cells and returns how many remain undecided.</summary>
    private int DecideDropStates()
    {
        var direction = MapDropDirection(RunningDropDirection);
        int waiting = 0;
        for (int y = _height - 1; y >= 0; y--)
            for (int x = 0; x < _width; x++)
            {
                if (_mapDropState.Get(x, y) != ZCellDropState.UNKNOW) continue;
                var state = DecideDropState(new ZCoordinate(x, y), direction);
                _mapDropState.Set(x, y, state);
                if (state == ZCellDropState.UNKNOW) waiting++;
            }
        return waiting;
    }

    private ZCellDropState DecideDropState(ZCoordinate co, ZDirection direction)
    {
        if (!IsObjectCanDrop(co)) return ZCellDropState.BLOCK;
        if (IsGenPosition(co) && !_wormHoleConnect.ContainsKey(co)) return ZCellDropState.FREE;

        var sides = GetSideGrid();
        var from = GetCoordinate(co, direction, out _);
        var state = ZCellDropState.BLOCK;
        for (int i = -1; i < sides.Length; i++)
        {
            var candidate = i < 0 ? from : co + sides[i];
            if (!candidate.IsInBox(_width, _height)) continue;
            var other = _mapDropState.Get(candidate.x, candidate.y);
            if (other == ZCellDropState.FREE) return ZCellDropState.FREE;
            if (other == ZCellDropState.UNKNOW) state = ZCellDropState.UNKNOW;
        }
        return state;
    }

    /// <summary>
    /// Returns the two directions from which a piece can slide in. When pieces fall from the top, the two directions take turns at
    /// being first.
    /// </summary>
    private ZDirection[] GetSideGrid()
    {
        switch (RunningDropDirection)
        {
            case 0: return topDirectionArray;
            case 1: return rightDirectionArray;
            case 2: return leftDirectionArray;
            case 4: return (++_randomTopDirIndex & 1) != 0 ? topDirectionArray2 : topDirectionArray;
            default: return bottomDirectionArray;
        }
    }

    /// <summary>
    /// Returns the cell that a cell gets its piece from: a neighbor, the cell across a gap, or the entrance of a worm hole.
    /// </summary>
    private ZCoordinate GetCoordinate(ZCoordinate co, ZDirection direction, out Source source)
    {
        if (hasWormHole && _wormHoleConnect.TryGetValue(co, out var entrance))
        {
            source = Source.WormHole;
            return entrance;
        }

        source = Source.Neighbor;
        co += direction;
        while (_airCells.Count > 0 && IsAirCell(co))
        {
            source = Source.Air;
            if (direction == ZDirection.NONE) break;
            co += direction;
        }
        return co;
    }

    /// <summary>
    /// Moves every piece that can move by one cell. Returns true when the board is at rest, apart from new pieces and slides.
    /// </summary>
    private bool DropOneTurn()
    {
        dropList.Clear();
        HasDelayedCell = false;
        if (_fullSince == ZEraseCell.PiecesGone)
        {
            // The left and the right side also alternate in steps without a move.
            if (RunningDropDirection == 4) _randomTopDirIndex += _height;
            return true;
        }

        bool finished = true, isFull = true;
        int gone = ZEraseCell.PiecesGone;
        var direction = MapDropDirection(RunningDropDirection);
        for (int y = 0; y < _height; y++)
        {
            _pending.Clear();
            for (int x = 0; x < _width; x++)
                if (_cells[x, y] is { Object: null } cell)
                {
                    isFull = false;
                    if (!FillCell(cell, direction)) finished = false;
                }

            if (direction == ZDirection.NONE) return finished;
            var sides = GetSideGrid();
            for (int i = 0; i < sides.Length && _pending.Count > 0; i++) SlideIn(sides[i]);
        }
        _fullSince = isFull ? gone : -1;
        return finished;
    }

    /// <summary>Fills an empty cell if a piece can fall straight into it. Returns false while a piece is still on its way.</summary>
    private bool FillCell(ZEraseCell cell, ZDirection direction)
    {
        if (!cell.canDrop || cell.IsBlocked || cell.isFrozen || !cell.CheckDrop()) return true;
        if (cell.DropDelay >= 1)
        {
            cell.DropDelay--;
            HasDelayedCell = true;
            return false;
        }

        var co = cell.coordinate;
        var from = GetCoordinate(co, direction, out var source);
        if (source == Source.WormHole && AreHolesClosed) return true;
        if (_isGenNewUnit && source != Source.WormHole && IsGenPosition(co))
        {
            Generate(co);
            return true;
        }

        if (GetCell(from) is not { canDrop: true } fromCell)
        {
            _pending.Add(co);
            return true;
        }
        if (fromCell.Object is { } piece)
        {
            if (!fromCell.IsBlocked && piece.GetCommonValue(ZEraseElement.CommonIntKey.FALLING) == 0)
            {
                DoOneDrop(piece, from, co, source switch
                {
                    Source.Air => ZEraseDropType.AIR,
                    Source.WormHole => ZEraseDropType.TRANS,
                    _ => ZEraseDropType.NORMAL,
                }, false);
                fromCell.DropDelay = 1;
            }
            return false;
        }
        if (!fromCell.IsBlocked && _mapDropState.Get(from.x, from.y) != ZCellDropState.FREE)
        {
            _pending.Add(co);
            return true;
        }
        return false;
    }

    private void Generate(ZCoordinate co)
    {
        var piece = ZEraseElementFactory.Create(_creator.DropElement(this, co, out var creator), null, ZCellShape.CENTER);
        DoOneDrop(piece, co, co, ZEraseDropType.GENERATE, creator?.creatorType == CreatorType.Special);
        if (piece.group != ZElementGroup.NORMAL) return;

        var jelly = _creator.RollJelly(co);
        if (jelly != ZElementName.NULL)
            DoOneDrop(ZEraseElementFactory.Create(jelly, null, ZCellShape.CENTER), co, co, ZEraseDropType.GENERATE, false);
    }

    private void SlideIn(ZDirection side)
    {
        for (int i = _pending.Count - 1; i >= 0; i--)
        {
            var from = _pending[i] + side;
            if (GetCell(from) is not { canDrop: true } cell) continue;

            if (cell.GetTopElement(ZElementLayer.OBJECT) is { } top)
            {
                if (cell.IsBlocked || top.GetCommonValue(ZEraseElement.CommonIntKey.FALLING) != 0) continue;
                if (cell.Object is { } piece) DoOneDrop(piece, from, _pending[i], ZEraseDropType.NORMAL, false);
            }
            else if (!cell.IsBlocked)
            {
                continue;
            }
            _pending.RemoveAt(i);
        }
    }

    private void DoOneDrop(ZEraseElement piece, ZCoordinate from, ZCoordinate to, ZEraseDropType dropType, bool isSpecialDrop)
    {
        bool isNew = dropType == ZEraseDropType.GENERATE;
        if (isNew) _stepsWithoutNew = 0;
        if (!isNew) RemoveElement(from, piece.layer, ZCellShape.CENTER);
        piece.SetCommonValue(ZEraseElement.CommonIntKey.GENERATED_THIS_TURN, isNew ? 1 : 0);
        SetElement(to, piece, true);

        if (dropType is ZEraseDropType.AIR or ZEraseDropType.TRANS)
        {
            // The piece leaves through one end and appears at the other. The view can display only the downward direction.
            piece.dropInfo.AddDrop(from, from + ZDirection.BOTTOM, 1, dropType);
            piece.dropInfo.AddDrop(to + ZDirection.TOP, to, 2, dropType);
        }
        else
        {
            piece.dropInfo.AddDrop(from, to, isNew && isSpecialDrop ? 1 : 0, dropType);
        }
        dropList.Add(piece);
    }

    /// <summary>Changes some new pieces into birds and penguins while the board has fewer than it needs.</summary>
    private void CheckCollection()
    {
        var spawner = _creator.collectionCreator;
        if (!spawner.needDrop) return;
        int wanted = Math.Min(spawner.min - CountElementOfGroup(ZElementGroup.COLLECTION, ZElementLayer.OBJECT),
            spawner.total - spawner.droped);
        if (wanted < 1) return;

        _newPieces.Clear();
        foreach (var piece in dropList)
        {
            bool isNew = piece.GetCommonValue(ZEraseElement.CommonIntKey.GENERATED_THIS_TURN) == 1;
            piece.SetCommonValue(ZEraseElement.CommonIntKey.GENERATED_THIS_TURN, 0);
            if (isNew && piece.dropInfo.hasMove && _creator.IsCollectionGenPosition(piece.dropInfo.currentMove.from))
                _newPieces.Add(piece);
        }

        wanted = Math.Min(wanted, _newPieces.Count);
        for (int i = 0; i < wanted; i++)
        {
            if (HasEarlierInColumn(i)) continue;
            _newPieces[i].ReplaceElement(spawner.RollName(this));
            spawner.AddDrops(1);
        }

        bool HasEarlierInColumn(int i)
        {
            for (int j = 0; j < i; j++)
                if (_newPieces[j].coordinate.x == _newPieces[i].coordinate.x)
                    return true;
            return false;
        }
    }
}
