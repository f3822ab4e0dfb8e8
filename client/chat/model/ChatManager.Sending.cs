using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.RegularExpressions;
using Ashgrove.Protocol.Structure;
using Cinderhold.Engine;
using GameBase;

namespace Cinderhold;

// Sends the player's messages.
public partial class ChatManager
{
    /// <summary>The time in seconds within which the same text may not be sent again.</summary>
    public const int CHAT_WAIT_TIME = 5;

    // Characters that the chat does not support: single surrogates, private use, unassigned characters and dingbats.
    private static readonly List<string> patten = [@"\p{Cs}", @"\p{Co}", @"\p{Cn}", @"[\u2702-\u27B0]"];

    private static int chat_wait_time;
    private static string? last_chat;

    /// <summary>The channel that the player writes to.</summary>
    public long CurrentTypeId;
    public bool isBroadCastState;

    /// <summary>True, with a notice, if the text repeats the last one too soon and must not be sent.</summary>
    public static bool CheckChat(string text)
    {
        if (text == last_chat && Math.Abs(TimeUtils.ServerTime - chat_wait_time) <= CHAT_WAIT_TIME)
        {
            ShowNotice("chat.input.cd");
            return true;
        }
        (last_chat, chat_wait_time) = (text, TimeUtils.ServerTime);
        return false;
    }

    public static string FilterEmoji(string text) => patten.Aggregate(text, (rest, pattern) => Regex.Replace(rest, pattern, ""));

    /// <summary>Whether sending is impossible because there is no connection; the player sees a notice then.</summary>
    public bool CheckOffline()
    {
        if (isConnect && ChatSocket.instance.NetConnectState && !NetFacade.instance.IsBroken) return false;
        ShowNotice("chat.input.offline");
        return true;
    }

    public void SendMessage(string message, bool useBroadCast)
    {
        if (Cache.GetChatTypeById(CurrentTypeId) is not { } channel)
        {
            D.warn("[ChatManager::SendMessage]typeVO is null|CurrentTypeId={0}|message={1}", CurrentTypeId, message);
            return;
        }
        string source = PackSource(useBroadCast && channel.type == ChatType.WORLD, true, 0);
        var info = OwnInfo(channel.type, WordFilter.Instance.replaceSensitive(message, 0), source);
        info.FromAvatarSkin = Me.AvatarFrame;
        info.FromChatSkin = Me.ChatFrame;
        info.StrategicWeaponMetaId = Me.StrategicWeaponMetaIdList;
        if (channel.type != ChatType.ALLIANCE) info.FromAllianceTag = Me.AllianceTag;
        if (channel.type is ChatType.WORLD or ChatType.ALLIANCE) SendToChannel(info);
        else SendToPlayer(info, channel);
    }

    /// <summary>Returns the data about the sender that is sent with a message. The server inserts the skin as the fourth field.</summary>
    public string PackSource(bool useBroadCast, bool isPlayer, int isBookMark) => FormattableString.Invariant(
        $"{TranslatorManager.ConvetLangToISO()}&{(isPlayer ? GetChatVIPLevel() : -1)}&{Me.Power}&{(useBroadCast ? 1 : 0)}&{isBookMark}");

    public int GetChatVIPLevel() => Me.IsVipActive ? Me.VipLevel : -1;

    /// <summary>Reports a message to the server, and thanks the player when it has arrived.</summary>
    public void SendReport(ChatReportReq report) =>
        Send(ProtoDef.CHAT_REPORT, report, (_, packet) => MessageDispatcher.Send(FromGame(ProtoDef.CHAT_REPORT), packet));

    public void ChatReport(string text)
    {
    }

    private static ChatInfo OwnInfo(ChatType type, string message, string source) => new()
    {
        Type = (int)type,
        FromUid = Me.GameUid,
        FromName = Me.Name,
        FromIco = Me.Photo,
        FromServerId = Me.ServerId,
        FromAllianceId = Me.AllianceId,
        FromAllianceTag = "",
        ToUid = 0,
        ToServerId = Me.ServerId,
        ToAllianceId = 0,
        Message = message,
        Source = source,
    };

    private static void SendToChannel(ChatInfo info)
    {
        if (info.Type == (int)ChatType.ALLIANCE) Send(ProtoDef.SEND_ALLIANCE_MESSAGE, new SendMessage2AllianceReq(Me.AllianceId, info));
        else Send(ProtoDef.SEND_WORLD_MESSAGE, new SendMessage2WorldReq(Me.ServerId, info));
    }

    private void SendToPlayer(ChatInfo info, ChatTypeVO talk)
    {
        if (IsBlackFriend(talk.typeid))
        {
            ShowNotice("view_player_information19");
            return;
        }
        info.Type = (int)talk.typeid;
        info.ToUid = talk.typeid;
        info.Time = TimeUtils.ServerTime;
        info.ToName = talk.userName;
        info.ToIco = talk.userIco;
        info.ToAvatarSkin = talk.userAvatarFrame;
        Send(ProtoDef.SEND_PERSONAL, new SendMessage2PlayerReq(talk.typeid, info));
    }

    private void ReceiveChatReport(Message message)
    {
        if (message.Data is Packet { _Status: 0 }) Toast("common.reportchat.success");
    }
}
