using System;
using System.Collections.Generic;
using GameEvents;

namespace Cinderhold;

/// <summary>Delivers messages, and holds the cells of the first from now on until it is over.</summary>
public sealed class ZMatchSegment() : ZTimelineSegmentBase(ETimelineSegmentType.Match)
{
    private readonly List<ZEraseMsg> _pattern = [];
    private readonly List<ZEraseElement> _matchElements = [];
    private readonly List<ZEraseElement> _newElements = [];
    private readonly List<ZEraseCell> _blockCells = [];
    private ZEraseFlow _eraseFlow = null!;
    private Action? _onTrigger;

    public void Init(ZEraseFlow flow, IReadOnlyList<ZEraseMsg> messages, Action? onTrigger)
    {
        var first = messages[0];
        _segCount = first.LockDropFrame;
        _eraseFlow = flow;
        _onTrigger = onTrigger;
        _pattern.Clear();
        _pattern.AddRange(messages);
        _matchElements.Clear();
        _newElements.Clear();
        _blockCells.Clear();

        foreach (var co in first.MsgCos ?? []) Hold(co, first.MsgKey!);
        foreach (var element in first.MsgElements ?? []) Hold(element.coordinate, first.MsgKey!);
    }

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
        var response = new ZEraseMsgResponse();
        _eraseFlow.DealOnePattern(_pattern, response);
        _newElements.AddRange(_eraseFlow.PlayRsp(response));
        Mark(_newElements, 1);

        foreach (var msg in response.patterns) _eraseFlow.InsertMsg(msg, msg.SegAction);
        _onTrigger?.Invoke();
        ZEventManager.Send(GameMatchAnimDone.Create());
    }

    public override void OnSegmentEnd()
    {
        Mark(_matchElements, 0);
        Mark(_newElements, 0);
        foreach (var cell in _blockCells) cell.BlockCount--;
        _onTrigger = null;
    }

    private static void Mark(List<ZEraseElement> elements, int value)
    {
        foreach (var element in elements) element.SetCommonValue(ZEraseElement.CommonIntKey.MATCHING, value);
    }
}
