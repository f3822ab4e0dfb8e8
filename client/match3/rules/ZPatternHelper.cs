using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Builds the messages for all effects. The flow delivers them.</summary>
public static partial class ZPatternHelper
{
    private static readonly List<ZEraseMsg> s_msgs = [];

    // The pool index below which all messages are in use. A cascade takes hundreds of messages and would otherwise search from the
    // start each time.
    private static int _firstFree;

    /// <summary>The last group id that was assigned.</summary>
    public static uint G_id;

    public static uint GetUniqueId() => ++G_id;

    public static uint GetCurrentId() => G_id;

    /// <summary>
    /// Takes the first free message from the pool. Fields that <see cref="ZEraseMsg.Reset"/> does not clear keep their values.
    /// </summary>
    public static ZEraseMsg GetOneMsg()
    {
        while (_firstFree < s_msgs.Count && s_msgs[_firstFree].IsInUse) _firstFree++;
        if (_firstFree == s_msgs.Count) s_msgs.Add(new ZEraseMsg { PoolIndex = _firstFree });

        var msg = s_msgs[_firstFree++];
        msg.IsInUse = true;
        return msg;
    }

    internal static void Released(int poolIndex)
    {
        if (poolIndex < _firstFree) _firstFree = poolIndex;
    }

    /// <summary>Clears all state when a battle starts or is left.</summary>
    public static void Reset() => ResetStatic();

    public static void ResetStatic()
    {
        G_id = 0;
        s_msgs.Clear();
        _firstFree = 0;
        CollectDict.Clear();
        curGenElementList.Clear();
        sandEraseElementList.Clear();
        curFlowPotGenList.Clear();
        flowPotSandEraseElementList.Clear();
        birdGenCoList.Clear();
    }

    /// <summary>Creates a message outside the pool, for blasts, which need many messages for a long time.</summary>
    public static ZEraseMsg CreateEraseMsg(string key, ZCoordinate[] cos, uint delay, uint lockFrame, string? extraMsg = "",
        Action? action = null) => new()
        {
            MsgKey = key,
            MsgCos = cos,
            DelayFrame = delay,
            LockDropFrame = lockFrame,
            ExtraMsg = extraMsg,
            SegAction = action,
        };

    public static ZEraseMsg CreateEraseMsg(string key, ZEraseElement[] elements, uint delay, uint lockFrame,
        string? extraMsg = "", Action? action = null) => new()
        {
            MsgKey = key,
            MsgElements = elements,
            DelayFrame = delay,
            LockDropFrame = lockFrame,
            ExtraMsg = extraMsg,
            SegAction = action,
        };

    private static ZEraseMsg PooledMsg(string key, ZCoordinate[] cos)
    {
        var msg = GetOneMsg();
        msg.MsgKey = key;
        msg.MsgCos = cos;
        return msg;
    }

    // Sets the center and the delay in addition.
    private static ZEraseMsg PooledMsg(string key, ZCoordinate[] cos, ZCoordinate center, uint delay = 0)
    {
        var msg = PooledMsg(key, cos);
        msg.Center = center;
        msg.Shape = ZCellShape.CENTER;
        msg.DelayFrame = delay;
        return msg;
    }
}
