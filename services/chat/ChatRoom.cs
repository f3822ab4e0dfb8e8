using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using Ashgrove.Protocol.Structure;
using Cinderhold.Services.Game;
using Cinderhold.Services.Storage;
using Google.Protobuf;

namespace Cinderhold.Services.Chat;

/// <summary>
/// The chat of this machine's players. Requests are handled one at a time, each in one transaction; answers and pushes leave after
/// its commit, so everybody gets the messages in the order in which they are stored.
/// </summary>
public sealed partial class ChatRoom : IDisposable
{
    // The time without a request after which a player counts as offline. Games send a heartbeat every five seconds.
    private const int SecondsUntilAway = 20;

    private readonly Database _database;
    private readonly TimeProvider _clock;
    private readonly ITimer _timer;
    private readonly Lock _sync = new();
    private readonly Dictionary<long, ChatSession> _present = [];
    private readonly List<(ChatSession To, byte[] Packet)> _outbox = [];
    private readonly List<RepeatedPacket> _done = [];
    private bool _isDisposed;

    // The running transaction.
    private Transaction _db = null!;
    private long _now;

    public ChatRoom(Database database, TimeProvider clock)
    {
        (_database, _clock) = (database, clock);
        _timer = clock.CreateTimer(_ => SayWaitingLines(), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
    }

    public void Dispose()
    {
        lock (_sync) _isDisposed = true;
        _timer.Dispose();
    }

    internal void Handle(ChatSession session, int command, CodedInputStream body, RepeatedPacket? repeated = null)
    {
        lock (_sync)
        {
            session.HeardAt = _clock.GetUtcNow().ToUnixTimeSeconds();
            // A player's newest connection gets the messages; once it has ended, an older one that still lives gets them again.
            if (session.Player != 0) _present.TryAdd(session.Player, session);
            try
            {
                if (command == ProtoDef.HEARTBEAT) session.Send(ChatPackets.Answer(command, null));
                else if (command == ProtoDef.CHAT_LOGIN) LogIn(session, ChatPackets.Decode<ChatLoginReq>(body));
                else if (repeated != null) Run(() => DecideOnce(Call(session.Owner)));
                else if (session.Player == 0) throw new ChatRefusal(ChatStatus.Failed);
                else Run(() => Decide(Call(session.Player)));
            }
            catch (Exception error)
            {
                if (error is not ChatRefusal)
                    Console.Error.WriteLine($"chat: request {command} of player {session.Player} failed: {error.Message}");
                Refuse(session, command, repeated, error);
            }
        }

        ChatCall Call(long player) => new(session, ChatPerson.Of(_db, player), command, body, repeated);
    }

    internal void Leave(ChatSession session)
    {
        lock (_sync)
            if (_present.GetValueOrDefault(session.Player) == session) _present.Remove(session.Player);
    }

    private void Run(Action work)
    {
        if (_isDisposed) return;
        _outbox.Clear();
        _done.Clear();
        _database.Run(db =>
        {
            (_db, _now) = (db, _clock.GetUtcNow().ToUnixTimeSeconds());
            work();
        });
        foreach (var (to, packet) in _outbox.ToArray()) to.Send(packet);
        foreach (var repeated in _done.ToArray()) repeated.Answer("");
    }

    private void LogIn(ChatSession session, ChatLoginReq request)
    {
        ChatRefusal.Unless(session.MayBe(request.Uid, request.Pftoken), ChatStatus.NotAllowed);
        Run(() =>
        {
            var player = ChatPerson.Of(_db, request.Uid);
            ChatLog.CorrectTimes(_db, _now);
            Townsfolk.SpeakFirst(_db, _now);
            Townsfolk.Welcome(_db, player, _now);
            Leave(session);
            (session.Player, _present[player.Id]) = (player.Id, session);
            session.OldestGiven.Clear();
            Send(session, ProtoDef.CHAT_LOGIN, new ChatLoginResq
            {
                WorldChatInfos = Page(session, ChatLog.World, long.MaxValue),
                AllianceChatInfos = player.Alliance == 0 ? [] : Page(session, ChatLog.Alliance(player.Alliance), long.MaxValue),
                PlayersChatInfos = ChatLog.LastOfTalks(_db, player.Id),
                Players = Known(player),
            });
        });
    }

    // The client sends a packet again that could not be stored. It has no need to know of any other fault.
    private static void Refuse(ChatSession session, int command, RepeatedPacket? repeated, Exception error)
    {
        bool comesAgain = repeated != null && Requests.CannotStore(error);
        if (!comesAgain) session.Send(ChatPackets.Answer(command, null, (short)((error as ChatRefusal)?.Status ?? ChatStatus.Failed)));
        repeated?.Answer(comesAgain ? Envelope.NotStored : "");
    }

    private void DecideOnce(ChatCall call)
    {
        var repeated = call.Repeated!;
        // A message that is still waiting will be answered when it is sent.
        if (_waiting.Exists(line => repeated.IsSameAs(line.Call?.Repeated))) return;
        if (StoredAnswers.Find(_db, call.Player.Id, repeated.Session, repeated.RequestId) == null) Decide(call);
        else _done.Add(repeated);
    }

    private void Decide(ChatCall call)
    {
        switch (call.Command)
        {
            case ProtoDef.SEND_WORLD_MESSAGE: SayToWorld(call); break;
            case ProtoDef.SEND_ALLIANCE_MESSAGE: SayToAlliance(call); break;
            case ProtoDef.SEND_PERSONAL: SayToPlayer(call); break;
            case ProtoDef.CHAT_GET_WORLD_LIST or ProtoDef.CHAT_GET_ALLIANCE_LIST or ProtoDef.CHAT_GET_PRIVATE_LIST: GiveOlder(call); break;
            case ProtoDef.CHAT_CLEAR_LIST: ClearTalk(call); break;
            case ProtoDef.CHAT_ADD_FRIEND: AddFriend(call); break;
            case ProtoDef.CHAT_ACCEPT_FRIEND: AcceptFriend(call); break;
            case ProtoDef.CHAT_DELETE_FRIEND: DeleteFriend(call); break;
            case ProtoDef.CHAT_BLOCK_FRIEND: Block(call); break;
            case ProtoDef.CHAT_SEARCH_FRIEND: Search(call); break;
            case ProtoDef.CHAT_GET_FRIENDS_LIST: Answer(call, new ChatLoginResq { Players = Known(call.Player) }); break;
            case ProtoDef.CHAT_GET_ALLIANCE_INVITE_LIST: ListInvitations(call); break;
            case ProtoDef.CHAT_CLEAR_ALLIANCE_INVITE: ClearInvitations(call); break;
            case ProtoDef.CHAT_REPORT: Report(call); break;

            // These changes are made through the game service, so the chat reads names, heads and membership from the database.
            case ProtoDef.CHAT_CHANGE_PLAYER or ProtoDef.CHAT_CHANGE_AVATAR:
                // The packet that announces a new friend also gives the old ones his new name and head.
                Push(Relations.From(_db, call.Player.Id, Relation.Befriends), ProtoDef.PUSH_ACCEPT_FRIEND, call.Player.ToFriend());
                Answer(call, null);
                break;
            case ProtoDef.CHAT_CHANGE_ALLIANCE when call.Read<ChangeAllianceReq>().Allianceid == call.Player.Alliance:
            case ProtoDef.CHAT_CHANGE_STRATEGIC_WEAPON:
            case ProtoDef.SEND_CHAT_FRIEND_COUNT or ProtoDef.CHAT_GET_PLAYER_POWER:
                Answer(call, null);
                break;

            // Only the Herald may broadcast, and only Maren may invite.
            case ProtoDef.CHAT_CHANGE_ALLIANCE or ProtoDef.USE_BROAD_CAST or ProtoDef.CHAT_ALLIANCE_INVITE:
                throw new ChatRefusal(ChatStatus.NotAllowed);
            default: throw new ChatRefusal(ChatStatus.Failed);
        }
    }

    private void Answer(ChatCall call, ChatMessage? message) => Send(call.Session, call.Command, message);

    private void Send(ChatSession to, int command, ChatMessage? message) => _outbox.Add((to, ChatPackets.Answer(command, message)));

    /// <summary>Sends a packet to those of the players who are online.</summary>
    private void Push(IEnumerable<long> players, int command, ChatMessage message)
    {
        byte[] packet = ChatPackets.Answer(command, message);
        _outbox.AddRange(players.Where(_present.ContainsKey).Select(player => (_present[player], packet)));
    }

    private bool IsOnline(long player) => _present.TryGetValue(player, out var session) && _now - session.HeardAt < SecondsUntilAway;

    private sealed record ChatCall(ChatSession Session, ChatPerson Player, int Command, CodedInputStream Body, RepeatedPacket? Repeated)
    {
        public T Read<T>() where T : ChatMessage, new() => ChatPackets.Decode<T>(Body);
    }
}
