using System;
using System.Collections.Generic;
using Ashgrove.Protocol.Structure;

namespace Cinderhold;

// Older messages. A channel's time id is the time of the oldest message that the server has handed out.
public partial class ChatManager
{
    private readonly Dictionary<long, long> chatTimeDic = [];

    // Requests for private messages run one at a time: the chat client has only one callback for each command, and an answer does
    // not name its conversation.
    private readonly Queue<(long Channel, Action<long>? Callback)> _privateRequests = [];

    public long GetChatTimeId(long channel)
    {
        chatTimeDic.TryAdd(channel, TimeUtils.ServerTime);
        return chatTimeDic[channel];
    }

    public void SetChatTimeId(long channel, long time) => chatTimeDic[channel] = time;

    public void ReqChatListByType(ChatType type, Action<ChatType>? callback)
    {
        bool isWorld = type == ChatType.WORLD;
        Send((short)(isWorld ? ProtoDef.CHAT_GET_WORLD_LIST : ProtoDef.CHAT_GET_ALLIANCE_LIST), HistoryForm(), (isGood, packet) =>
        {
            if (isGood && isWorld) TakeHistory(ChatCache.World, Read<ChatLoginResq>(packet).WorldChatInfos);
            else if (isGood) TakeHistory(ChatCache.Alliance, Read<ChatLoginResq>(packet).AllianceChatInfos);
            callback?.Invoke(isWorld ? ChatType.WORLD : ChatType.ALLIANCE);
        });
    }

    public void ReqPrivateChatListByType(long channel, Action<long>? callback)
    {
        _privateRequests.Enqueue((channel, callback));
        if (_privateRequests.Count == 1) SendPrivateRequest();
    }

    /// <summary>Clears a private conversation for this player; the other player keeps it.</summary>
    public void ClearChatById(long channel)
    {
        chatTimeDic.Remove(channel);
        Send(ProtoDef.CHAT_CLEAR_LIST, new ChatLoginReq { Uid = channel, FromUid = Me.GameUid }, (isGood, _) =>
        {
            if (isGood) Cache.ClearChatById(channel);
        });
    }

    private void SendPrivateRequest()
    {
        var (channel, callback) = _privateRequests.Peek();
        var request = Form(channel, GetChatTimeId(channel), GetChatTimeId(channel));
        request.FromUid = Me.GameUid;
        Send(ProtoDef.CHAT_GET_PRIVATE_LIST, request, (isGood, packet) =>
        {
            _privateRequests.Dequeue();
            if (isGood) LogFailure(() => TakeHistory(channel, Read<ChatLoginResq>(packet).PlayersChatInfos));
            if (_privateRequests.Count > 0) SendPrivateRequest();
            LogFailure(() => callback?.Invoke(channel));
        });
    }

    private void TakeHistory(long channel, List<ChatInfo> infos)
    {
        if (infos.Count > 0)
        {
            SetChatTimeId(channel, infos[0].Time);
            if (channel != ChatCache.Alliance || Me.HasAlliance) Cache.AppendHistoryChatList(channel, ParseChatInfo(infos, channel));
        }
        else
        {
            Cache.SetCountByType(channel, Cache.GetChatListByType(channel, ChatAllianceShowType.Nomal).Count);
        }
    }
}
