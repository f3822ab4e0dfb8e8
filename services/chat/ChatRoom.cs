using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using Ashgrove.Protocol.Structure;
using Google.Protobuf;

namespace Cinderhold.Services.Chat;

/// <summary>All that is said between the players of this machine. Every request has its answer.</summary>
public sealed partial class ChatRoom
{
    private const int Remembered = 50;
    private const short NotLoggedIn = 1, Unknown = 2, Refused = 3;

    private readonly Lock _sync = new();
    private readonly Dictionary<long, ChatPlayer> _players = [];
    private readonly Dictionary<long, List<ChatInfo>> _worlds = [], _alliances = [];
    private readonly Dictionary<(long, long), List<ChatInfo>> _conversations = [];
    private long _lastTime;

    internal void Handle(ChatSession session, int command, CodedInputStream body)
    {
        lock (_sync)
        {
            if (command == ProtoDef.HEARTBEAT) session.Send(ChatPackets.Answer(command, null));
            else if (command == ProtoDef.CHAT_LOGIN) LogIn(session, Read<ChatLoginReq>(body));
            else if (session.Player is not { } player) session.Send(ChatPackets.Answer(command, null, NotLoggedIn));
            else Handle(session, player, command, body);
        }
    }

    internal void Leave(ChatSession session)
    {
        lock (_sync)
            if (session.Player?.Session == session) session.Player.Session = null;
    }

    private void Handle(ChatSession session, ChatPlayer player, int command, CodedInputStream body)
    {
        void Answer(ChatMessage? message, short status = 0) => session.Send(ChatPackets.Answer(command, message, status));

        switch (command)
        {
            case ProtoDef.SEND_WORLD_MESSAGE:
                {
                    var world = Read<SendMessage2WorldReq>(body);
                    var said = new SendMessage2WorldResp { ChatInfos = [Say(player, world.ChatInfo, Of(_worlds, world.ServerId))] };
                    Answer(said);
                    Push(ProtoDef.PUSH_WORLD_MESSAGE, said, other => other != player && other.Server == world.ServerId);
                    break;
                }
            case ProtoDef.SEND_ALLIANCE_MESSAGE when player.Alliance == 0:
                Answer(null, Refused);
                break;
            case ProtoDef.SEND_ALLIANCE_MESSAGE:
                {
                    var said = new SendMessage2AllianceResp { ChatInfos = [Say(player, Read<SendMessage2AllianceReq>(body).ChatInfo, Of(_alliances, player.Alliance))] };
                    Answer(said);
                    Push(ProtoDef.PUSH_ALLIANCE_MESSAGE, said, other => other != player && other.Alliance == player.Alliance);
                    break;
                }
            case ProtoDef.SEND_PERSONAL: SayTo(player, Read<SendMessage2PlayerReq>(body)); break;
            case ProtoDef.USE_BROAD_CAST:
                {
                    var broadcast = Read<TrumpetReq>(body).Message;
                    Answer(new TrumpetResp());
                    if (broadcast == null) break;
                    var shown = new SendMessage2ScreenResp { ChatInfos = [Signed(player, broadcast.ChatInfo)], LanguageKey = broadcast.LanguageKey, AllianceNotifyParams = broadcast.AllianceNotifyParams };
                    Push(ProtoDef.PUSH_BROADCAST_MESSAGE, shown, other => other.Server == broadcast.ServerId);
                    break;
                }
            case ProtoDef.CHAT_GET_WORLD_LIST: Answer(new ChatLoginResq { WorldChatInfos = Before(Read<ChatLoginReq>(body).World, Of(_worlds, player.Server)) }); break;
            case ProtoDef.CHAT_GET_ALLIANCE_LIST:
                Answer(new ChatLoginResq { AllianceChatInfos = player.Alliance == 0 ? [] : Before(Read<ChatLoginReq>(body).Alliance, Of(_alliances, player.Alliance)) });
                break;
            case ProtoDef.CHAT_GET_PRIVATE_LIST:
                {
                    var asked = Read<ChatLoginReq>(body);
                    Answer(new ChatLoginResq { PlayersChatInfos = Before(asked.Alliance, Of(_conversations, Pair(player.Id, asked.Uid))) });
                    break;
                }
            case ProtoDef.CHAT_CLEAR_LIST:
                _conversations.Remove(Pair(player.Id, Read<ChatLoginReq>(body).Uid));
                Answer(null);
                break;
            case ProtoDef.CHAT_REPORT:
                var report = Read<ChatReportReq>(body);
                Console.WriteLine($"chat: {player.Id} reports {report.Uid}: {report.ChatContent}");
                Answer(null);
                break;
            default:
                if (!HandlePeople(player, command, body, (message, status) => Answer(message, status))) Answer(null, Unknown);
                break;
        }
    }

    private void LogIn(ChatSession session, ChatLoginReq request)
    {
        if (!session.MayBe(request.Uid))
        {
            session.Send(ChatPackets.Answer(ProtoDef.CHAT_LOGIN, null, Refused));
            return;
        }
        var player = PlayerOf(request.Uid);
        session.Player = player;
        player.Session = session;
        (player.Name, player.Photo, player.Server, player.Alliance) = (request.Name, request.Ico, request.ServerId, request.AllianceId);
        (player.AllianceTag, player.AvatarSkin, player.ChatSkin, player.Weapons) = (request.AllianceTag, request.AvatarSkin, request.ChatSkin, request.StrategicWeaponMetaId);
        session.Send(ChatPackets.Answer(ProtoDef.CHAT_LOGIN, new ChatLoginResq
        {
            WorldChatInfos = [.. Of(_worlds, player.Server)],
            AllianceChatInfos = player.Alliance == 0 ? [] : [.. Of(_alliances, player.Alliance)],
            Players = Known(player),
            // Of each conversation the last thing said.
            PlayersChatInfos = [.. _conversations.Where(c => (c.Key.Item1 == player.Id || c.Key.Item2 == player.Id) && c.Value.Count > 0).Select(c => c.Value[^1])],
        }));
    }

    private void SayTo(ChatPlayer player, SendMessage2PlayerReq request)
    {
        var other = PlayerOf(request.Uid);
        bool isBlocked = other.Blocked.Contains(player.Id) || player.Blocked.Contains(other.Id);
        if (isBlocked)
        {
            Push(ProtoDef.PUSH_PERSONAL_MESSAGE, new SendMessage2PlayerResp { BeBlock = true }, p => p == player);
            return;
        }
        var said = Say(player, request.ChatInfo, Of(_conversations, Pair(player.Id, other.Id)));
        (said.ToUid, said.ToName) = (other.Id, other.Name);
        // The sender shows it when it comes back.
        Push(ProtoDef.PUSH_PERSONAL_MESSAGE, new SendMessage2PlayerResp { ChatInfo = said }, p => p == player || p == other);
    }

    /// <summary>The game asks for what is older than the first thing it got, until nothing is.</summary>
    private static List<ChatInfo> Before(long time, List<ChatInfo> said) => [.. said.Where(info => time == 0 || info.Time < time)];

    private ChatInfo Say(ChatPlayer player, ChatInfo? info, List<ChatInfo> where)
    {
        info = Signed(player, info);
        where.Add(info);
        if (where.Count > Remembered) where.RemoveAt(0);
        return info;
    }

    /// <summary>Nobody speaks in another's name, and no two things have the same time, which is in seconds.</summary>
    private ChatInfo Signed(ChatPlayer player, ChatInfo? info)
    {
        info ??= new ChatInfo();
        _lastTime = Math.Max(_lastTime + 1, DateTimeOffset.UtcNow.ToUnixTimeSeconds());
        (info.Time, info.FromUid, info.FromName, info.FromServerId, info.FromAllianceId) = (_lastTime, player.Id, player.Name, player.Server, player.Alliance);
        return info;
    }

    private void Push(int command, ChatMessage message, Func<ChatPlayer, bool> to)
    {
        byte[]? packet = null;
        foreach (var player in _players.Values)
            if (player.Session != null && to(player)) player.Session.Send(packet ??= ChatPackets.Answer(command, message));
    }

    private ChatPlayer PlayerOf(long id)
    {
        if (!_players.TryGetValue(id, out var player)) _players.Add(id, player = new ChatPlayer(id));
        return player;
    }

    private static (long, long) Pair(long a, long b) => a < b ? (a, b) : (b, a);

    private static List<ChatInfo> Of<TKey>(Dictionary<TKey, List<ChatInfo>> all, TKey key) where TKey : notnull
    {
        if (!all.TryGetValue(key, out var list)) all.Add(key, list = []);
        return list;
    }

    private static T Read<T>(CodedInputStream body) where T : ChatMessage, new()
    {
        var message = new T();
        message.Decode(body);
        return message;
    }
}
