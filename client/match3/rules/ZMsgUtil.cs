using System;

namespace Cinderhold;

/// <summary>Delivers messages to elements. The message table defines the action of each element group for each message key.</summary>
public static partial class ZMsgUtil
{
    public const string GP_NOTIFY_OTHER_LEVEL = "_notify_other_level";
    public const string GP_NOTIFY_NEIGHBOR = "_notify_neighbor";
    public const string GP_NEIGHBOR_NOTIFY = ZEraseDefine.MSG_NEIGHBOR_NOTIFY;
    public const string GP_IGNORE = "ignore";
    public static readonly string TRUE = "true";

    /// <summary>Runs the action of an element for a message, unless the element has taken a message of the same group before.</summary>
    public static ZEraseMsgResponse SendMsg(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse rsp)
    {
        string? name = SetActionName(e, msg);
        if (string.IsNullOrEmpty(name)) return rsp;

        ZMsgAction? action;
        if (name == ZEraseDefine.MSG_DEFAULT) _defaultActionMap.TryGetValue(e.group, out action);
        else _specialActionMap.TryGetValue(name, out action);

        // An element that ignores a message does not record its group, so it can take a later message of this group.
        if (name == GP_IGNORE || !e.HandleMsg(msg.GroupID)) return rsp;
        if (action != null) action(e, msg, flow, rsp);
        else OutputLogger.Error($"No msg action: {name}, group: {e.group}");
        return rsp;
    }

    // An open medical kit ignores neighbor notifications, whatever the table says.
    private static string? SetActionName(ZEraseElement e, ZEraseMsg msg) =>
        e.name == ZElementName.MEDICALKIT_2 && msg.MsgKey == GP_NEIGHBOR_NOTIFY ? GP_IGNORE : GetMsgAction(e, msg.MsgKey!);

    /// <summary>Returns the action of an element for a message key; null or empty if the element does not take the message.</summary>
    public static string? GetMsgAction(ZEraseElement e, string key) =>
        ZTableManager.Instance.GetM3Msg.GetEntryByGroup(e.group)?.GetValue(key);

    public static ZEraseMsgHandleType MsgHandleType(ZEraseElement e, string key) => GetMsgAction(e, key) switch
    {
        null or "" => ZEraseMsgHandleType.PASS,
        GP_IGNORE => ZEraseMsgHandleType.IGNORE,
        _ => ZEraseMsgHandleType.DEAL,
    };

    /// <summary>Whether a hit with this key also notifies the other layers of the cell.</summary>
    public static bool ShouldNotifyOtherLv(string key) => IsPassedOn(GP_NOTIFY_OTHER_LEVEL, key);

    /// <summary>Whether a hit with this key also notifies the neighbors of the cell.</summary>
    public static bool ShouldNotifyNeighbor(string key) => IsPassedOn(GP_NOTIFY_NEIGHBOR, key);

    private static bool IsPassedOn(string row, string key) =>
        (ZTableManager.Instance.GetM3MsgByID(row) ?? throw new InvalidOperationException($"m3_msg has no row '{row}'"))
            .GetValue(key) == TRUE;
}
