using System;

namespace Cinderhold;

/// <summary>Hands messages to elements. The message table says what each group does about each key.</summary>
public static partial class ZMsgUtil
{
    public const string GP_NOTIFY_OTHER_LEVEL = "_notify_other_level";
    public const string GP_NOTIFY_NEIGHBOR = "_notify_neighbor";
    public const string GP_NEIGHBOR_NOTIFY = ZEraseDefine.MSG_NEIGHBOR_NOTIFY;
    public const string GP_IGNORE = "ignore";
    public static readonly string TRUE = "true";

    /// <summary>Lets an element answer a message. It takes part in each group of messages once.</summary>
    public static ZEraseMsgResponse SendMsg(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse rsp)
    {
        string? name = SetActionName(e, msg);
        if (string.IsNullOrEmpty(name)) return rsp;

        ZMsgAction? action;
        if (name == ZEraseDefine.MSG_DEFAULT) _defaultActionMap.TryGetValue(e.group, out action);
        else _specialActionMap.TryGetValue(name, out action);

        // What ignores a message can still take a later one of the same group.
        if (name == GP_IGNORE || !e.HandleMsg(msg.GroupID)) return rsp;
        if (action != null) action(e, msg, flow, rsp);
        else OutputLogger.Error($"No msg action: {name}, group: {e.group}");
        return rsp;
    }

    // An open medical kit heeds only what hits it itself, whatever the table says.
    private static string? SetActionName(ZEraseElement e, ZEraseMsg msg) =>
        e.name == ZElementName.MEDICALKIT_2 && msg.MsgKey == GP_NEIGHBOR_NOTIFY ? GP_IGNORE : GetMsgAction(e, msg.MsgKey!);

    /// <summary>What the table says the element does about a key; null or empty when nothing.</summary>
    public static string? GetMsgAction(ZEraseElement e, string key) =>
        ZTableManager.Instance.GetM3Msg.GetEntryByGroup(e.group)?.GetValue(key);

    public static ZEraseMsgHandleType MsgHandleType(ZEraseElement e, string key) => GetMsgAction(e, key) switch
    {
        null or "" => ZEraseMsgHandleType.PASS,
        GP_IGNORE => ZEraseMsgHandleType.IGNORE,
        _ => ZEraseMsgHandleType.DEAL,
    };

    /// <summary>Whether the other layers of a hit cell hear of it.</summary>
    public static bool ShouldNotifyOtherLv(string key) => IsPassedOn(GP_NOTIFY_OTHER_LEVEL, key);

    /// <summary>Whether the neighbors of a hit cell hear of it.</summary>
    public static bool ShouldNotifyNeighbor(string key) => IsPassedOn(GP_NOTIFY_NEIGHBOR, key);

    private static bool IsPassedOn(string row, string key) =>
        (ZTableManager.Instance.GetM3MsgByID(row) ?? throw new InvalidOperationException($"m3_msg has no row '{row}'"))
            .GetValue(key) == TRUE;
}
