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

    public static ZEraseMsg HoldElementMsg(ZCoordinate co, uint lockFrame)
    {
        var msg = GetOneMsg();
        msg.MsgKey = ZEraseDefine.MSG_EMPTY;
        msg.MsgCos = [co];
        msg.LockDropFrame = lockFrame;
        return msg;
    }

    public static ZEraseMsg LockMatchElementMsg(ZEraseElement element, uint delay)
    {
        var msg = GetOneMsg();
        msg.MsgKey = ZEraseDefine.UnlockMatch;
        msg.MsgElements = [element];
        msg.DelayFrame = delay;
        return msg;
    }
}
