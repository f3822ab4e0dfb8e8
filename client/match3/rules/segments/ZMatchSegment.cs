/*
 * Holds the cells of a match while its messages are delivered. Init takes the duration and the
 * cells from the first message only. The trigger passes the whole list to PlayDue and then runs
 * the callback; the end clears MATCHING on the collected and the new pieces and releases the
 * cells.
 */
using System;
using System.Collections.Generic;
using GameEvents;

namespace Cinderhold;

/// <summary>
/// Delivers messages when it starts. The cells of the first message are blocked from the time when the segment is added until it
/// ends.
/// </summary>
public sealed class ZMatchSegment() : ZTimelineSegmentBase(ETimelineSegmentType.Match)
{
    private readonly List<ZEraseMsg> _pattern = [];
    private readonly List<ZEraseElement> _matchElements = [];
    private readonly List<ZEraseCell> _blockCells = [];
    private IReadOnlyList<ZEraseElement> _newElements = [];
    private ZEraseFlow _eraseFlow = null!;
    private Action? _onTrigger;

    public void Init(ZEraseFlow flow, IReadOnlyList<ZEraseMsg> messages, Action? onTrigger)
    {
        // The list must hold at least one message. This call empties _pattern and adds the first
        // one, so the loop starts at 1.
        Init(flow, messages[0], onTrigger);
        for (int i = 1; i < messages.Count; i++) _pattern.Add(messages[i]);
    }

    public void Init(ZEraseFlow flow, ZEraseMsg first, Action? onTrigger)
    {
        _segCount = first.LockDropFrame;
        _eraseFlow = flow;
        _onTrigger = onTrigger;
        _pattern.Clear();
        _pattern.Add(first);
        _matchElements.Clear();
        _blockCells.Clear();

        foreach (var co in first.MsgCos ?? []) Hold(co, first.MsgKey!);
        foreach (var element in first.MsgElements ?? []) Hold(element.coordinate, first.MsgKey!);
    }

    /// <summary>
    /// A coordinate that occurs twice raises BlockCount twice and is stored twice, so the end
    /// lowers it by the same amount. A piece that is already MATCHING is not collected, so the mark
    /// of another holder is not cleared through _matchElements.
    /// </summary>
    private void Hold(ZCoordinate co, string key)
    {
        if (_eraseFlow.eraseMap.GetCell(co) is not { } cell) return;
        cell.BlockCount++;
        _blockCells.Add(cell);

        var target = cell.MsgTarget(key, ZCellShape.CENTER);
        if (target == null || target.GetCommonValue(ZEraseElement.CommonIntKey.MATCHING) != 0) return;
        target.SetCommonValue(ZEraseElement.CommonIntKey.MATCHING, 1);
        _matchElements.Add(target);
    }

    public override void OnSegmentTriggered()
    {
        _newElements = _eraseFlow.PlayDue(_pattern);
        _onTrigger?.Invoke();
        ZEventManager.Send(GameMatchAnimDone.Create());
    }

    public override void OnSegmentEnd()
    {
        LetGo(_matchElements);
        LetGo(_newElements);
        foreach (var cell in _blockCells) cell.BlockCount--;
        _onTrigger = null;
    }

    private static void LetGo(IReadOnlyList<ZEraseElement> elements)
    {
        for (int i = 0; i < elements.Count; i++) elements[i].SetCommonValue(ZEraseElement.CommonIntKey.MATCHING, 0);
    }
}
