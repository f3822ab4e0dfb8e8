using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.Json;
using Ashgrove.Protocol.Structure;
using Cinderhold.Engine;

namespace Cinderhold;

// Handles messages that arrive during the session.
public partial class ChatManager
{
    /// <summary>
    /// Converts received messages to records. In a private channel each record belongs to the other player of the conversation.
    /// </summary>
    public List<ChatVO> ParseChatInfo(List<ChatInfo> infos, long channel) =>
        infos.ConvertAll(info => WithOwnProfile(
            new ChatVO(info, !ChatCache.IsPrivate(channel) ? channel : info.ToUid == Me.GameUid ? info.FromUid : info.ToUid)));

    public bool ForbidMessage(ChatInfo? info) => info?.Type == (int)ChatType.FORBID_MSG;

    /// <summary>Converts messages to system broadcasts, whose text the server names by a key.</summary>
    public List<ChatInfo> ParseBroadCastSource(List<ChatInfo> infos, string key, List<AllianceNotifyParams> parameters)
    {
        foreach (var info in infos)
        {
            (info.FromUid, info.FromName) = (ChatVO.SystemUid, ChatVO.SystemName);
            (info.Message, info.Source) = (ParseMessage(key, parameters), PackSource(false, false, 1));
        }
        return infos;
    }

    /// <summary>Returns the text of a key with the server's arguments; "" if they do not match the text.</summary>
    public string ParseMessage(string key, List<AllianceNotifyParams> parameters)
    {
        try
        {
            return Language.GetContent(key, parameters.ConvertAll(p => p.Type == 0 ? ChatText.Name(p.Params.FirstOrDefault()) : ""));
        }
        catch (FormatException)
        {
            return "";
        }
    }

    /// <summary>Reads arguments from {"0": ["Isa"], "second#0": ["Maren"]}. Members whose key contains no type are ignored.</summary>
    public List<AllianceNotifyParams> ParseParams(string json)
    {
        List<AllianceNotifyParams> parameters = [];
        foreach (var (key, texts) in JsonSerializer.Deserialize<Dictionary<string, List<string>>>(json) ?? [])
            if (int.TryParse(key[(key.IndexOf('#') + 1)..], CultureInfo.InvariantCulture, out int type)) parameters.Add(new(type, texts));
        return parameters;
    }

    public void AppendPersonalChatList(List<ChatInfo> infos)
    {
        if (infos.Count == 0) return;
        foreach (var info in infos)
        {
            long channel = PrivateChannelOf(info);
            var records = ParseChatInfo([info], channel);
            Append(channel, records, isFilter: true, setRedPoint: !records[^1].IsSelf);
        }
        MessageDispatcher.Send(MsgDef.MSG_APPEND);
    }

    // The receiver's id in Type is cut to 32 bits; the complete id is in one of the other two fields.
    private static long PrivateChannelOf(ChatInfo info)
    {
        long channel = info.Type == (int)info.ToUid ? info.ToUid : info.Type == (int)info.FromUid ? info.FromUid : info.Type;
        if (channel == Me.GameUid) channel = info.FromUid;
        return channel == Me.GameUid ? info.ToUid : channel;
    }

    private static void Append(long channel, List<ChatVO> records, bool isFilter, bool setRedPoint)
    {
        Cache.AppendChatList(channel, records, isFilter, setRedPoint);
        Cache.SetCountByType(channel, Cache.GetCountByType(channel, ChatAllianceShowType.Nomal) + records.Count);
    }

    private void OnWorldMessage(Message message)
    {
        if (Read<SendMessage2WorldResp>(message) is not { ChatInfos: [var first, ..] infos } reply || ForbidMessage(first)) return;
        bool isFromServer = reply.LanguageKey != "";
        if (isFromServer) ParseBroadCastSource(infos, reply.LanguageKey, reply.AllianceNotifyParams);
        Append(ChatCache.World, ParseChatInfo(infos, ChatCache.World), isFilter: !isFromServer, setRedPoint: true);
        MessageDispatcher.Send(MsgDef.MSG_APPEND);
    }

    private void OnAllianceMessage(Message message)
    {
        if (Read<SendMessage2AllianceResp>(message) is not { ChatInfos: [var first, ..] infos } || !Me.HasAlliance || ForbidMessage(first))
            return;
        Append(ChatCache.Alliance, ParseChatInfo(infos, ChatCache.Alliance), isFilter: true, setRedPoint: true);
        MessageDispatcher.Send(MsgDef.MSG_APPEND);
    }

    private void OnPersonalMessage(Message message)
    {
        var reply = Read<SendMessage2PlayerResp>(message);
        if (reply?.BeBlock == true) ShowNotice("view_player_information19");
        else if (reply?.ChatInfo is { } info && !ForbidMessage(info)) AppendPersonalChatList([info]);
    }

    private void OnBroadCastMessage(Message message)
    {
        if (Read<SendMessage2ScreenResp>(message) is not { ChatInfos: [var first, ..] infos } reply) return;
        if (reply.LanguageKey != "")
        {
            first.FromName = ChatVO.SystemName;
            first.FromAllianceTag = "";
            first.Message = ParseMessage(reply.LanguageKey, reply.AllianceNotifyParams);
        }
        foreach (var info in infos) info.Type = (int)ChatType.BROAD_CAST;
        foreach (var record in ParseChatInfo(infos, (long)ChatType.BROAD_CAST)) BroadCastManager.instance.AddBroadCast(record);
    }
}
