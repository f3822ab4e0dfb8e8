using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Builds the messages of every effect. It only builds them; the flow delivers them.</summary>
public static partial class ZPatternHelper
{
    private static readonly List<ZEraseMsg> s_msgs = [];

    // Every message before this one is in use: a cascade asks for hundreds and must not start at the beginning each time.
    private static int _firstFree;

    /// <summary>The last group id handed out.</summary>
    public static uint G_id;

    public static uint GetUniqueId() => ++G_id;

    public static uint GetCurrentId() => G_id;

    /// <summary>The first message of the pool that is free. It keeps what <see cref="ZEraseMsg.Reset"/> left in it.</summary>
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

    /// <summary>Everything begins anew: a battle starts or is left in the middle.</summary>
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

    /// <summary>A message of its own, not one of the pool: blasts make many that live long.</summary>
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

    // The same for a cell that is also the center of the effect.
    private static ZEraseMsg PooledMsg(string key, ZCoordinate[] cos, ZCoordinate center, uint delay = 0)
    {
        var msg = PooledMsg(key, cos);
        msg.Center = center;
        msg.Shape = ZCellShape.CENTER;
        msg.DelayFrame = delay;
        return msg;
    }
}
