using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Ashgrove.Protocol.Structure;
using Cinderhold.Engine;

namespace Cinderhold;

// Invitations, announcements of the alliance, shared positions and broadcasts.
public partial class ChatManager
{
    private const int SecondsBetweenShares = 60;

    private int lastShareBookmark;

    public void GetAllianceInviteList() =>
        Send(ProtoDef.CHAT_GET_ALLIANCE_INVITE_LIST, new ChatLoginReq { Uid = Me.GameUid, ServerId = Me.ServerId });

    public int GetAllianceInviteCount() =>
        Cache.GetChatListByType(ChatCache.Invitations, ChatAllianceShowType.Nomal).Count(message => message.isAllianceInviteMessage);

    public void UpdateAllianceInviteChatList(ChatVO message)
    {
        Cache.UpdateAllianceInviteChat(message);
        MessageDispatcher.Send(MsgDef.MSG_APPEND);
    }

    /// <summary>Announces an event in the alliance channel.</summary>
    /// <param name="officerName">The text key of the new rank, for promotions and demotions.</param>
    public void SendAlliancePosToMessage(AllianceBehaviourType type, string playerName, string leaderName, string officerName)
    {
        string[] rankChange = [playerName, leaderName, Language.GetContent(officerName)];
        (PackChatJsonType Kind, string? Key, string[] Arguments, List<string> Keys) said = type switch
        {
            AllianceBehaviourType.JOIN_ALLIANCE => (PackChatJsonType.ALLIANCE_JOIN, "chat.system.joinalliance", [playerName], []),
            AllianceBehaviourType.PROMOTE => (PackChatJsonType.ALLIANCE_PROMOTE, "chat.system.promote", rankChange, [officerName]),
            AllianceBehaviourType.DEMOTE => (PackChatJsonType.ALLIANCE_DEMOTE, "chat.system.demote", rankChange, [officerName]),
            AllianceBehaviourType.TRANSFER => (PackChatJsonType.ALLIANCE_TRANSFER, "chat.system.transfer", [leaderName, playerName], []),
            AllianceBehaviourType.REPLACE => (PackChatJsonType.ALLIANCE_REPLACE, "chat.system.replace", [playerName, leaderName], []),
            _ => (PackChatJsonType.NONE, null, [], []),
        };
        var (text, pack) = said.Key == null
            ? ("", "")
            : (Language.GetContent(said.Key, said.Arguments), PackJson(said.Kind, said.Keys, said.Key, said.Arguments));
        var info = OwnInfo(ChatType.ALLIANCE, text, PackSource(false, false, 0) + "&" + pack);
        info.FromUid = ChatVO.SystemUid;
        info.FromName = ChatVO.SystemName;
        info.FromIco = "1";
        info.ToAllianceId = Me.AllianceId;
        SendToChannel(info);
    }

    public string PackJson(PackChatJsonType type, List<string> otherPars, string languageKey, string[] pars) =>
        new ChatSystemMessage { type = type, key = languageKey, pars = [.. pars], otherPars = otherPars }.Pack();

    public void SendBookmarkToChannel(int kingdom, int x, int y, ChatType type)
    {
        string[] place = Array.ConvertAll([kingdom, x, y], number => number.ToString(CultureInfo.InvariantCulture));
        string words = Language.GetContent("collect_pos_k_x_y", place);
        string link = $"[url={Utils.BookmarkMarker}*{string.Join('*', place)}*$][u][AEE75C]{words}[-][/u][/url]";
        string text = ChatVO.RALLY_COLOR + Language.GetContent("chat.bookmark.message", link);
        SendToChannel(OwnInfo(type == ChatType.ALLIANCE ? type : ChatType.WORLD, text, PackSource(false, true, 1)));
    }

    /// <summary>Does nothing: a position is shared only after a channel was selected.</summary>
    public void ShareBookMarks(int kingdom, int x, int y)
    {
    }

    /// <summary>Shares a position, at most once a minute. A toast shows the result.</summary>
    public void ShareBookMarks(int kingdom, int x, int y, ChatType channel)
    {
        if (Math.Abs(TimeUtils.ServerTime - lastShareBookmark) < SecondsBetweenShares) Toast("chat.sharebookmark.time");
        else if (channel == ChatType.ALLIANCE && !Me.HasAlliance) Toast("chat.sharebookmark.tip");
        else if (!CheckOffline())
        {
            SendBookmarkToChannel(kingdom, x, y, channel);
            lastShareBookmark = TimeUtils.ServerTime;
            Toast(channel == ChatType.ALLIANCE ? "chat.sharebookmark.success" : "chat.sharebookmark.world.success");
        }
    }

    /// <summary>Creates the request for a broadcast. It is not sent, since the game server manages the items that it costs.</summary>
    public TrumpetReq SendBroadCast(bool buyAndUse, string message)
    {
        var info = OwnInfo(ChatType.WORLD, WordFilter.Instance.replaceSensitive(message, 0), PackSource(true, true, 0));
        info.FromAllianceTag = Me.AllianceTag;
        return new TrumpetReq(ChatVO.ITEM_BROADCAST_ID, buyAndUse, new SendMessage2ScreenReq { ServerId = Me.ServerId, ChatInfo = info });
    }

    /// <summary>Does nothing: the scripts handle joining an alliance, when they receive "JoinAlliance".</summary>
    public void AcceptAlliance(ChatVO message)
    {
    }

    public void AddAllianceMembers()
    {
    }

    private void OnReceiveAllianceResp(Message message)
    {
        if (Read<InvatePlayerAllianceResp>(message)?.SendMessage2PlayerAllianceResp is not { Count: > 0 } invitations) return;
        foreach (var invitation in invitations) TakeInvitation(invitation);
        MessageDispatcher.Send(MsgDef.MSG_APPEND);
    }

    private void OnReceiveAllianceInvite(Message message)
    {
        if (Read<SendMessage2PlayerAllianceResp>(message) is { } invitation && TakeInvitation(invitation))
            MessageDispatcher.Send(MsgDef.MSG_APPEND);
    }

    /// <returns>True if the invitation is new; false if it replaced an earlier one of its alliance.</returns>
    private bool TakeInvitation(SendMessage2PlayerAllianceResp invitation)
    {
        var earlier = Cache.GetChatListByType(ChatCache.Invitations, ChatAllianceShowType.Nomal)
            .Find(message => message.from_allianceid == invitation.AllianceInfo?.Allianceid);
        var record = earlier ?? new ChatVO();
        record.TakeInvitation(invitation.ChatInfo ?? new ChatInfo(), invitation.AllianceInfo);
        if (earlier != null) UpdateAllianceInviteChatList(record);
        else Cache.AppendChatList(ChatCache.Invitations, [record], isFilter: true, setRedPoint: true);
        return earlier == null;
    }

    private void OnAllianceInviteSuccess(Message message)
    {
    }

    private void OnUseBroadCast(Message message)
    {
    }

    private void StartRally(Message message)
    {
    }
}
