using System.Collections.Generic;
using Ashgrove.Protocol.Structure;
using Cinderhold.Engine;

namespace Cinderhold;

// Informs the chat server when the player's name, head, alliance or weapons have changed.
public partial class ChatManager
{
    /// <summary>True while the answer to a change of alliance is awaited.</summary>
    private bool isSend;

    public void OnChangeStrategicWeaponReq(List<int> ids) => Send(ProtoDef.CHAT_CHANGE_STRATEGIC_WEAPON, new ChangeStrategicWeaponReq(ids));

    // The service keeps each message with the name and the head that its sender had.
    private static ChatVO WithOwnProfile(ChatVO message)
    {
        if (message.IsSelf) (message.from_name, message.from_icon) = (Me.Name, Me.Photo);
        return message;
    }

    private static void UpdateOwnMessages()
    {
        foreach (var message in Cache.AllMessages) WithOwnProfile(message);
        MessageDispatcher.Send(MsgDef.MSG_APPEND);
    }

    private void OnChangeName(Message message)
    {
        UpdateOwnMessages();
        Send(ProtoDef.CHAT_CHANGE_PLAYER, new ChangeNameReq(Me.Name));
    }

    private void OnChangeNameRecv(Message message) => ReqChatFriendsList();

    private void OnChangeIco(Message message)
    {
        UpdateOwnMessages();
        if (ChatSocket.instance.NetConnectState) Send(ProtoDef.CHAT_CHANGE_AVATAR, new ChangeHeadReq(Me.Photo));
    }

    private void OnChangeIcoRecv(Message message)
    {
    }

    private void OnChangeAlliance(Message message)
    {
        if (!ChatSocket.instance.NetConnectState) return;
        isSend = true;
        Send(ProtoDef.CHAT_CHANGE_ALLIANCE, new ChangeAllianceReq(Me.AllianceId));
        ReqChatFriendsList();
    }

    private void OnChangeAllianceRecv(Message message)
    {
        if (!isSend) return;
        isSend = false;
        Cache.GetChatListByType(ChatCache.Alliance, ChatAllianceShowType.Nomal).RemoveAll(old => old.from_allianceid != Me.AllianceId);
        MessageDispatcher.Send(MsgDef.MSG_APPEND);
        Cache.SetCountByType(ChatCache.Alliance, ChatCache.MoreThanLoaded);
        SetChatTimeId(ChatCache.Alliance, TimeUtils.ServerTime);
        ReqChatListByType(ChatType.ALLIANCE, _ => MessageDispatcher.Send(MsgDef.MSG_APPEND));
        ReqChatFriendsList();
    }
}
