using System;
using System.Collections.Generic;

namespace Cinderhold;

// Builds the messages for matches, for actions of the player, and for notifications.
public static partial class ZPatternHelper
{
    /// <summary>Builds the messages for the pieces of matches.</summary>
    public static List<ZEraseMsg> PatternMsgs(ZEraseMap map, List<ZErasePattern>? patterns)
    {
        var msgs = new List<ZEraseMsg>();
        foreach (var pattern in patterns ?? [])
        {
            CombieErasePattern(pattern, msgs);
            AddMatchJamPattern(map, pattern, msgs);
        }
        return msgs;
    }

    public static void CombieErasePattern(ZErasePattern pattern, List<ZEraseMsg> msgs)
    {
        var msg = PooledMsg(ZEraseDefine.MsgFromPattern(pattern.name), pattern.elements);
        msg.GroupID = GetUniqueId();
        msg.PatternName = pattern.name;
        msg.Center = pattern.center;
        msg.LockDropFrame = ZEraseConfig.segConfig.Combie_Special_Seg;
        msgs.Add(msg);
    }

    /// <summary>Builds the messages of a match with a delay that grows from piece to piece.</summary>
    public static void DelayErasePattern(ZErasePattern pattern, List<ZEraseMsg> msgs)
    {
        uint group = GetUniqueId();
        for (int i = 0; i < pattern.elements.Length; i++)
        {
            var msg = PooledMsg(ZEraseDefine.MsgFromPattern(pattern.name), [pattern.elements[i]]);
            msg.GroupID = group;
            msg.PatternName = pattern.name;
            msg.Center = pattern.center;
            msg.DelayFrame = 2 * (uint)i;
            msg.LockDropFrame = ZEraseConfig.segConfig.Normal_Element_Erase_Seg;
            msgs.Add(msg);
        }
    }

    /// <summary>Adds the message that spreads jam over a match. Only the first cell with jam decides whether it spreads.</summary>
    public static void AddMatchJamPattern(ZEraseMap map, ZErasePattern pattern, List<ZEraseMsg> msgs)
    {
        if (pattern.name == PatternName.NONE) return;
        foreach (var co in pattern.elements)
        {
            if (map.GetCell(co) is not { hasJam: true } cell) continue;
            var taker = cell.MsgTarget(ZEraseDefine.MsgFromPattern(pattern.name), ZCellShape.CENTER);
            if (taker?.group is ZElementGroup.NORMAL or ZElementGroup.MATCH_BOMB)
                msgs.Add(CreateJamPattern(Array.FindAll(pattern.elements, map.IsInsideAndNotNull), pattern.center, 0));
            return;
        }
    }

    /// <summary>Builds the message for a swap that triggers a special piece.</summary>
    public static ZEraseMsg SwapPattern(ZEraseMap map, ZEraseElement from, ZEraseElement to)
    {
        var msg = PooledMsg(ZEraseDefine.MSG_SWAP, [(ZEraseDefine.IsSpecialElement(from.group) ? from : to).coordinate]);
        msg.HasJam = HasJamsInElements(map, [from, to]);
        return msg;
    }

    public static ZEraseMsg SwapPattern(ZEraseElement from, ZEraseElement to) =>
        PooledMsg(ZEraseDefine.MSG_SWAP, [from.coordinate, to.coordinate], from.coordinate);

    public static ZEraseMsg DoubleTapPattern(ZCoordinate co)
    {
        var msg = PooledMsg(ZEraseDefine.MSG_DOUBLE_TAP, [co], co);
        msg.GroupID = GetUniqueId();
        return msg;
    }

    public static ZEraseMsg SpadeTapPattern(ZCoordinate co, uint delay) => PooledMsg(ZEraseDefine.MSG_SPADE_TAP, [co], co, delay);

    public static ZEraseMsg BoomSetTapPattern(ZCoordinate co) => PooledMsg(ZEraseDefine.MSG_BOOMSET_TAP, [co], co);

    public static ZEraseMsg SpadeItemNormalPattern(ZCoordinate co, uint delay)
    {
        var msg = PooledMsg(ZEraseDefine.MSG_SPADE_ITEM_NORMAL, [co]);
        msg.Shape = ZCellShape.CENTER;
        msg.DelayFrame = delay;
        return msg;
    }

    /// <summary>Notifies the other layers of a cell about a hit.</summary>
    public static ZEraseMsg SameLevelPattern(ZCoordinate co, uint groupId)
    {
        var msg = PooledMsg(ZEraseDefine.MSG_OTHER_LEVEL_NOTIFY, [co], co);
        msg.GroupID = groupId;
        return msg;
    }

    public static ZEraseMsg NotifyOtherLevel(ZCoordinate[] cos, ZCoordinate center, uint delay) =>
        PooledMsg(ZEraseDefine.MSG_OTHER_LEVEL_NOTIFY, cos, center);

    /// <summary>Notifies the neighbors of hit cells, with the color of the hit piece.</summary>
    public static ZEraseMsg NeighborPattern(ICollection<ZCoordinate> cos, uint groupId, int color)
    {
        var msg = PooledMsg(ZEraseDefine.MSG_NEIGHBOR_NOTIFY, [.. cos]);
        msg.GroupID = groupId;
        msg.Shape = ZCellShape.CENTER;
        msg.Color = color;
        return msg;
    }

    public static ZEraseMsg BonusTime(ZCoordinate[] cos)
    {
        var msg = PooledMsg(ZEraseDefine.MSG_BONUS_TIME, cos);
        msg.Shape = ZCellShape.CENTER;
        return msg;
    }

    /// <summary>Blocks a cell without any other effect.</summary>
    public static ZEraseMsg HoldElementMsg(ZCoordinate co, uint lockFrame)
    {
        var msg = PooledMsg(ZEraseDefine.MSG_EMPTY, [co]);
        msg.LockDropFrame = lockFrame;
        return msg;
    }

    /// <summary>Lets an element match again.</summary>
    public static ZEraseMsg LockMatchElementMsg(ZEraseElement element, uint delay)
    {
        var msg = GetOneMsg();
        msg.MsgKey = ZEraseDefine.UnlockMatch;
        msg.MsgElements = [element];
        msg.DelayFrame = delay;
        return msg;
    }

    /// <summary>Clears every layer of a cell.</summary>
    public static ZEraseMsg AbsoluteEraseMsg(ZCoordinate co, uint delay, uint lockFrame)
    {
        var msg = PooledMsg(ZEraseDefine.AbsoluteErase, [co]);
        msg.DelayFrame = delay;
        msg.LockDropFrame = lockFrame;
        msg.AllLayer = true;
        return msg;
    }

    /// <summary>Triggers the special piece that a plane has carried to its target.</summary>
    public static ZEraseMsg SquareCombPattern(ZCoordinate[]? cos, ZCoordinate center, string key, uint delay) =>
        PooledMsg(key, cos ?? [center], center, delay);

    /// <summary>Hits the target of a plane as it lands.</summary>
    public static ZEraseMsg EraseSquareSquare_SingleCell(ZEraseMap map, ZCoordinate co, uint delay) =>
        PooledMsg(ZEraseDefine.MSG_ROCKET_ERASE, [co], co, delay);

    public static ZEraseMsg EraseBombColor(ZCoordinate[] cos, ZCoordinate center) =>
        PooledMsg(ZEraseDefine.MSG_BOMB_ERASE, cos, center);

    public static ZEraseMsg GenIce(ZEraseMap map, ZCoordinate[] cos)
    {
        var msg = GetOneMsg();
        msg.MsgCos = cos;
        msg.Shape = ZCellShape.CENTER;
        return msg;
    }
}
