/*
 * Carries messages to the elements of the board and applies what they answer. Deliver looks up the
 * targets of a message and lets them write into a ZEraseMsgResponse. PlayRsp then applies that
 * response to scores, goals, board and animations, but leaves its follow-up messages in patterns.
 * PlayDue, or the caller of Play or PlayRsp, has to put those on the timeline. All of this works
 * on the board that Start has set, so Start must run first.
 */
using System;
using System.Collections.Generic;
using GameEvents;

namespace Cinderhold;

// Delivers messages to elements, and applies the responses to the board.
public sealed partial class ZEraseFlow
{
    // Both collections are reused, since a blast delivers hundreds of messages, each with its own response.
    private readonly HashSet<ZCoordinate> _neighbors = [];
    /// <summary>
    /// A response is off the stack while it is in use, so a call of PlayDue inside another one gets
    /// its own.
    /// </summary>
    private readonly Stack<ZEraseMsgResponse> _spareResponses = [];
    private static readonly IReadOnlyList<ZEraseElement> _none = [];

    /// <summary>Delivers messages to the elements of their cells, and adds the notifications of other layers and neighbors.</summary>
    public void DealOnePattern(IReadOnlyList<ZEraseMsg> messages, ZEraseMsgResponse response)
    {
        // Only collects the answers; they take effect when the caller passes the response to
        // PlayRsp.
        for (int i = 0; i < messages.Count; i++) Deliver(messages[i], response);
    }

    /// <summary>
    /// Delivers messages that are due and adds the follow-up messages to the timeline. Returns the elements that were created; they
    /// are locked against matches.
    /// </summary>
    internal IReadOnlyList<ZEraseElement> PlayDue(List<ZEraseMsg> messages)
    {
        var response = _spareResponses.TryPop(out var spare) ? spare : new ZEraseMsgResponse();
        // All messages are delivered before the response is applied, so an erase that one message
        // requests does not yet hide the element from the next message.
        foreach (var msg in messages) Deliver(msg, response);
        var made = PlayRsp(response);
        for (int i = 0; i < made.Count; i++) made[i].SetCommonValue(ZEraseElement.CommonIntKey.MATCHING, 1);
        foreach (var msg in response.patterns) InsertMsg(msg, msg.SegAction);

        // Cleared only now, because the loop above still reads patterns. The returned list is
        // separate from the response and stays valid.
        response.Clear();
        _spareResponses.Push(response);
        // The delivered messages end here. The follow-up messages are not released, since the
        // timeline now holds them.
        foreach (var msg in messages) msg.Release();
        return made;
    }

    private void Deliver(ZEraseMsg msg, ZEraseMsgResponse response)
    {
        bool notifyNeighbor = ZMsgUtil.ShouldNotifyNeighbor(msg.MsgKey!), notifyOtherLevel = ZMsgUtil.ShouldNotifyOtherLv(msg.MsgKey!);
        // Stays 0 if no target passes the message on; with several such targets, the color of the
        // last one counts.
        int color = 0;
        _neighbors.Clear();

        foreach (var co in msg.MsgCos ?? []) DeliverTo(co);
        // An element is reached through the cell where it is now, so the cell decides by key and
        // shape which element answers.
        foreach (var element in msg.MsgElements ?? []) DeliverTo(element.coordinate);

        // One message covers all neighbors, and the set keeps each cell once. Three hit cells in a
        // row add 12 coordinates but only 11 cells, since the middle one is both right of the
        // first and left of the last. Hit cells are not taken out.
        if (_neighbors.Count > 0) response.Pattern(ZPatternHelper.NeighborPattern(_neighbors, msg.GroupID, color));

        void DeliverTo(ZCoordinate co)
        {
            // Neighbor coordinates are collected without a check of the board's edge, so
            // coordinates without a cell are dropped here.
            if (_eraseMap.GetCell(co) is not { } cell) return;
            if (msg.AllLayer)
            {
                foreach (var target in cell.MsgTargetAllLayer(msg.MsgKey!, msg.Shape)) Answer(target, co);
            }
            else if (cell.MsgTarget(msg.MsgKey!, msg.Shape) is { } target)
            {
                Answer(target, co);
            }
        }

        void Answer(ZEraseElement target, ZCoordinate co)
        {
            ZMsgUtil.SendMsg(target, msg, this, response);
            if (notifyOtherLevel && target.pass_same_level_msg) response.Pattern(ZPatternHelper.SameLevelPattern(co, msg.GroupID));
            if (!notifyNeighbor || !target.pass_neighbor_msg) return;

            color = target.color;
            _neighbors.Add(co + ZDirection.TOP);
            _neighbors.Add(co + ZDirection.BOTTOM);
            _neighbors.Add(co + ZDirection.LEFT);
            _neighbors.Add(co + ZDirection.RIGHT);
        }
    }

    /// <summary>
    /// Delivers a message immediately and applies the response. The caller adds the follow-up messages to the timeline.
    /// </summary>
    internal ZEraseMsgResponse Play(ZEraseMsg msg)
    {
        // Not taken from the spare responses, because the caller keeps it to read the follow-up
        // messages.
        var response = new ZEraseMsgResponse();
        Deliver(msg, response);
        PlayRsp(response);
        return response;
    }

    /// <summary>Adds a segment for each message to the timeline.</summary>
    public void InsertMsgsToTimeline(IReadOnlyList<ZEraseMsg> messages)
    {
        for (int i = 0; i < messages.Count; i++) InsertMsg(messages[i]);
    }

    internal void InsertMsg(ZEraseMsg msg, Action? onTrigger = null) => _timelineExecutor.InsertMatchSegment(this, msg, onTrigger);

    /// <summary>Applies a response in a fixed order, and returns the elements that were created.</summary>
    public IReadOnlyList<ZEraseElement> PlayRsp(ZEraseMsgResponse response)
    {
        List<ZEraseElement>? made = null;
        _eraseRuntime.IncreaseLevelScore(response.levelScore);
        _eraseRuntime.IncreaseSpecial(response.genSpecial, isInBonusMode);
        // During the bonus only this score stands still; the level score and the count of special
        // pieces above still grow.
        if (!isInBonusMode) _eraseRuntime.IncreaseScore(response.score);

        foreach (var block in response.blockCells) _timelineExecutor.InsertCellBlockSegment(this, block.co, (uint)block.segCount, 0);
        foreach (var rocket in response.rocketTarget) _timelineExecutor.InsertRocketTargetSegment(this, rocket.co, rocket.segCount);
        // Erases come before new pieces, so a piece can be generated in a cell that the same
        // response empties.
        foreach (var element in response.erases) Erase(element);
        foreach (var name in response.targets) _eraseRuntime.goal.CollectElement(name);
        foreach (var gen in response.gens)
            if (Generate(gen, response) is { } element)
                (made ??= []).Add(element);
        foreach (var modify in response.modifes)
            if (ModifyImmediately(modify, modify.element!, response) is { } element)
                (made ??= []).Add(element);
        foreach (var handled in response.HandleMsgList) MarkHandled(handled);
        // Must follow the generated and replaced pieces, because Generate and ModifyImmediately
        // add their animations to this same response.
        foreach (var anim in response.anims) _animPlayer.AddAnim(anim);
        foreach (var begin in response.afterwards) begin();
        return made ?? _none;
    }

    private void Erase(ZEraseElement element)
    {
        // The element may have left its cell since the response was made.
        if (_eraseMap.GetElement(element.coordinate, element.layer, element.shape) != element) return;

        if (isInBonusMode && ZEraseDefine.IsSpecialElement(element.group))
        {
            _eraseRuntime.IncreaseBonus(element.name);
            ZEventManager.Send(BonusModeAddCoin.Create(element, this));
            ZEventManager.Send(EraseMagicExplore.Create(element));
        }

        // The collectors are looked up while the element is still on the board.
        TellCollectors(element, 0);
        if (element.name is ZElementName.LOGGERS or ZElementName.METALTUBE)
            _eraseMap.RemoveSingleElement(element.coordinate, element.layer, element.shape);
        else
            _eraseMap.RemoveElement(element.coordinate, element.layer, element.shape);
        _eraseRuntime.goal.CollectElement(element.name);
        // No icon flies to the goal for a special piece, so its counter is updated here.
        if (ZEraseDefine.IsSpecialElement(element.group)) _prefinedAnim.NormalModifyCollect(element);
        // Drop data is marked as outdated only when the element could not fall itself. Place and
        // ModifyImmediately keep the same rule.
        if (!element.canDrop) _eraseMap.DirtyMapDrop();
    }

    private void TellCollectors(ZEraseElement element, uint delay)
    {
        var msgs = ZPatternHelper.GetCollectElementEraseMsg(_eraseMap, element, delay);
        if (msgs.Count > 0) _timelineExecutor.InsertMatchSegment(this, msgs, null);
    }

    private ZEraseElement? Generate(ZEraseMsgResponse.GenData gen, ZEraseMsgResponse response)
    {
        if (gen.canGenerate != null && !gen.canGenerate(_eraseMap, gen.co)) return null;
        var element = ZEraseElementFactory.Create(gen.name, gen.eleParam, ZCellShape.CENTER);
        // The layer is known only once the element exists, so it is created before this check. If
        // the same kind is there already, nothing is placed or counted for the goal.
        if (_eraseMap.GetElement(gen.co, element.layer, element.shape)?.name == gen.name) return null;

        Place(element, gen.co);
        _eraseRuntime.goal.GenerateElement(gen.name);
        gen.callback?.Invoke(element);

        if (gen.generateAnim == null) response.Animate(_prefinedAnim.SimpleGen(element, gen.animDelay));
        // A page without special pieces removes them when a match has made them. Jam and sand are kept.
        else if (_eraseMap.IsConposeTNT || element.layer != ZElementLayer.OBJECT) response.Animate(gen.generateAnim(element, gen.animDelay));
        else _eraseMap.RemoveElement(gen.co, ZElementLayer.OBJECT, ZCellShape.CENTER);
        // Also returned when the last branch has just removed it, so a caller must not take for
        // granted that it is on the board.
        return element;
    }

    private void Place(ZEraseElement element, ZCoordinate co)
    {
        // Set first, because the covered cells are then asked from the element. A large element is
        // entered in each of them.
        element.SetCoordinate(co);
        foreach (var covered in element.GetCoordinates()) _eraseMap.SetElement(covered, element, false);
        if (!element.canDrop) _eraseMap.DirtyMapDrop();
    }

    /// <summary>Replaces an element and returns the new one, or null if it has that kind already.</summary>
    public ZEraseElement? ModifyImmediately(ZEraseMsgResponse.ModifyData modify, ZEraseElement element, ZEraseMsgResponse response)
    {
        // The board changes at once in this method; the delays in the data hold back only the
        // animation and the message to collectors.
        if (modify.toName == element.name) return null;

        var old = _eraseMap.RemoveElement(element.coordinate, element.layer, element.shape);
        if (old != null)
        {
            if (old.group == ZElementGroup.NORMAL)
            {
                _eraseRuntime.goal.CollectElement(old.name);
                _prefinedAnim.NormalModifyCollect(old);
            }
            if (!old.canDrop) _eraseMap.DirtyMapDrop();
        }
        // If nothing was removed, the object in the cell, or else the given element, serves as the
        // model for parameter, shape and animation. It is not counted for the goal.
        old ??= _eraseMap.GetElementOrEmpty(element.coordinate, ZElementLayer.OBJECT, ZCellShape.CENTER) ?? element;

        var changed = ZEraseElementFactory.Create(modify.toName, old.param, old.shape);
        changed.OnModifyElement(old);
        Place(changed, element.coordinate);
        TellCollectors(old, modify.ReplaceDelaySeg);
        modify.callback?.Invoke(changed);
        if (modify.PlayAnim)
            response.Animate(modify.onModify != null
                ? modify.onModify(old, changed, modify.AnimDelay)
                : _prefinedAnim.ModifyWithCfg(old, changed, modify.AnimDelay));
        if (changed is ZEraseOccupyElement occupy) occupy.SetOccupyElement(old);
        return changed;
    }

    private void MarkHandled(ZEraseMsgResponse.HandleMsgData handled)
    {
        if (_eraseMap.GetCell(handled.Co) is not { } cell) return;
        // Runs after generating and replacing, so new pieces in the cell are told the group too,
        // as are layers that answered no message.
        foreach (var layer in ZElementLayerSort.AllLayerList) cell.GetOrEmpty(layer, ZCellShape.CENTER).HandleMsg(handled.MsgGroupId);
    }
}
