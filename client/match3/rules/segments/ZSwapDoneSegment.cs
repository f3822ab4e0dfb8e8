/*
 * Updates flaps and mouse holes in two stages. The trigger collects the flaps that are due and, if
 * the map reports mouse holes, the holes too, and blocks their cells. The end turns the flaps,
 * deals the mice out again and releases the blocks. The end works on the lists that the trigger
 * filled, so Init has to empty them before each use.
 */
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>
/// Runs after each move. It turns the flaps that were not changed in the last rounds, and moves the mice to other holes.
/// </summary>
public sealed class ZSwapDoneSegment() : ZTimelineSegmentBase(ETimelineSegmentType.SwapDone)
{
    private const uint Duration = 30;
    private const int RoundsUntilFlapTurns = 2;

    private readonly List<ZEraseFlapElement> _flapNeedTouch = [];

    // The cells are stored, since a swap that is undone can move a flap before it turns.
    private readonly List<ZEraseCell> _flapCells = [];
    private readonly List<ZEraseMouseHoleElement> _mouseNeedTouch = [];
    private readonly ZEraseMsgResponse resp = new();
    private ZEraseFlow _eraseFlow = null!;

    public void Init(ZEraseFlow flow)
    {
        _segCount = Duration;
        _eraseFlow = flow;
        _flapNeedTouch.Clear();
        _flapCells.Clear();
        _mouseNeedTouch.Clear();
    }

    public override void OnSegmentTriggered()
    {
        var map = _eraseFlow.eraseMap;
        resp.Reuse();
        // With a limit of 2, a flap last changed in round 5 is collected from round 8 on, since 8
        // - 5 = 3 is the first difference above 2.
        for (int x = 0; x < map.width; x++)
            for (int y = 0; y < map.height; y++)
                if (map.GetCell(x, y) is { Object: ZEraseFlapElement flap } cell &&
                    _eraseFlow.operationRound - flap.currentRound > RoundsUntilFlapTurns)
                {
                    _flapNeedTouch.Add(flap);
                    _flapCells.Add(cell);
                    cell.BlockCount++;
                    // The animation already shows the state that the flap will get; IsActive
                    // itself changes only at the end.
                    resp.Animate(_eraseFlow.prefinedAnim.FlapActive(flap, !flap.IsActive));
                }
        _eraseFlow.PlayRsp(resp);

        if (!map.HasElementGroupByInit(ZElementGroup.MOUSE_HOLE)) return;
        for (int x = 0; x < map.width; x++)
            for (int y = 0; y < map.height; y++)
                if (map.GetCell(x, y) is { Object: ZEraseMouseHoleElement hole } cell)
                {
                    cell.BlockCount++;
                    _mouseNeedTouch.Add(hole);
                }
    }

    public override void OnSegmentEnd()
    {
        TurnFlaps();
        MoveMice();
    }

    private void TurnFlaps()
    {
        foreach (var flap in _flapNeedTouch)
        {
            flap.IsActive = !flap.IsActive;
            // Starts the count of rounds again, so the flap is not collected after the very next
            // move.
            flap.currentRound = _eraseFlow.operationRound;
            flap.currentCell?.UpdateState();
        }
        foreach (var cell in _flapCells) cell.BlockCount--;
        _eraseFlow.eraseMap.DirtyMapDrop();
    }

    private void MoveMice()
    {
        if (_mouseNeedTouch.Count == 0) return;
        int mice = _eraseFlow.eraseMap.currentMouseRefresh;
        // Runs backwards, because RemoveAt shifts the entries behind the removed one. The block is
        // released before the target check, so holes that keep their state are released too.
        for (int i = _mouseNeedTouch.Count - 1; i >= 0; i--)
        {
            var hole = _mouseNeedTouch[i];
            var cell = _eraseFlow.eraseMap.GetCell(hole.coordinate)!;
            cell.BlockCount--;
            if (!cell.IsRocketTarget) continue;

            // A plane is flying to this hole, so it keeps its state. Its mouse is subtracted from the number to place.
            _mouseNeedTouch.RemoveAt(i);
            if (hole.holeState == ZEraseMouseHoleElement.HoleState.MOUSE) mice--;
        }
        if (mice < 1 || _mouseNeedTouch.Count == 0) return;

        // With 3 mice and 5 holes, one of them a targeted hole with a mouse, 2 mice are dealt
        // among the other 4. Each flag belongs to the hole at the same index.
        var flags = ZEraseRandom.RandomPut(_mouseNeedTouch.Count, mice);
        for (int i = 0; i < flags.Length; i++)
        {
            _mouseNeedTouch[i].SetHoleState(flags[i] ? ZEraseMouseHoleElement.HoleState.MOUSE : ZEraseMouseHoleElement.HoleState.EMPTY);
            _eraseFlow.animPlayer.AddAnim(_eraseFlow.prefinedAnim.MouseHoleUpdate(_mouseNeedTouch[i]));
        }
    }
}
