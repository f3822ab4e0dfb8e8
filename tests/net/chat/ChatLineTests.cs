/*
 * Tests chat clients and bare sockets against a ChatService on a local port, with a ChatRoom over
 * an in-memory database. Enter makes a player, connects it and logs it in with a token; Ask sends
 * a request and waits for its answer. The waiting is done by Until, which steps the world and
 * updates the clients. Pushed messages land in Player.Heard, and what the login returns in
 * Player.Missed.
 */
using System;
using System.Buffers.Binary;
using System.Collections.Generic;
using System.Linq;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Threading;
using Ashgrove.Protocol.Structure;
using Cinderhold.Scenes;
using Cinderhold.Services;
using Cinderhold.Services.Account;
using Cinderhold.Services.Chat;
using Cinderhold.Services.Storage;
using Cinderhold.Tests.Engine;
using GameBase;
using Xunit;

namespace Cinderhold.Tests.Net.Chat;

/// <summary>Tests clients that talk to each other through the chat's server.</summary>
public sealed class ChatLineTests : IDisposable
{
    /// <summary>
    /// Connect too has to log in within this time, or the service ends the connection.
    /// </summary>
    private static readonly TimeSpan _timeForLogin = TimeSpan.FromSeconds(1);

    private readonly World _world = new();
    private readonly Database _database = Database.InMemory();
    private readonly LoginTokens _tokens;
    private readonly ChatService _service;
    private readonly List<Player> _players = [];

    public ChatLineTests()
    {
        RealTimer.Reset();
        _database.Run(db => db.Execute($"INSERT INTO players (id, name, head) VALUES (1, 'Ada', ''), (2, 'Bo', '')"));
        _tokens = new LoginTokens(_database);
        _service = new ChatService(new ChatRoom(_database, TimeProvider.System), _tokens);
        _ = _service.Start(new ServiceSettings("", "") { TimeForLogin = _timeForLogin });
    }

    public void Dispose()
    {
        foreach (var player in _players) player.Client.OnDestroy();
        _ = _service.DisposeAsync();
        _service.Room.Dispose();
        _database.Dispose();
        _world.Dispose();
    }

    [Fact]
    public void Players_hear_each_other_and_come_back()
    {
        Player ada = Enter(1), bo = Enter(2);
        // Ada claims to be player 2; the server has to replace this by the player who logged in on
        // the connection.
        ada.Client.Send(ProtoDef.SEND_WORLD_MESSAGE, new SendMessage2WorldReq(7, new ChatInfo { Message = new string('x', 200), FromUid = 2 }), null);
        Until(() => bo.Heard.Count == 1 && ada.Heard.Count == 1);
        Assert.Equal((1L, "Ada", 200), (bo.Heard[0].FromUid, bo.Heard[0].FromName, bo.Heard[0].Message.Length)); // not the name she gave
        Assert.InRange(DateTimeOffset.UtcNow.ToUnixTimeSeconds() - bo.Heard[0].Time, -2, 60);

        bo.Client.Send(ProtoDef.SEND_PERSONAL, new SendMessage2PlayerReq(1, new ChatInfo { Message = "hush" }), null);
        Until(() => ada.Heard.Count == 2);

        _service.CutLines();
        Until(() => !ada.Client.ConnectState && !bo.Client.ConnectState);
        ada.Client.Send(ProtoDef.CHAT_GET_WORLD_LIST, new ChatLoginReq(), null);
        Pass(3);
        Connect(ada);
        Assert.StartsWith("x", ada.Missed.WorldChatInfos[^1].Message);
        Assert.Equal("hush", ada.Missed.PlayersChatInfos.Single(said => said.FromUid == 2).Message);

        // World holds a time here, and the answer has messages older than it. Ada's is the only
        // one the test says to the world, so the older ones do not come from the players.
        var asked = new ChatLoginReq { World = (int)ada.Missed.WorldChatInfos[0].Time };
        var first = Ask<ChatLoginResq>(ada, ProtoDef.CHAT_GET_WORLD_LIST, asked).WorldChatInfos[0];
        // there is nothing older
        Assert.Empty(Ask<ChatLoginResq>(ada, ProtoDef.CHAT_GET_WORLD_LIST, new ChatLoginReq { World = (int)first.Time }).WorldChatInfos);
    }

    [Theory]
    [InlineData(0)] // no token
    [InlineData(2)] // another player's
    public void The_own_port_wants_the_players_token(long owner)
    {
        // This connection is already logged in as player 2, which gives no right to log in as
        // player 1.
        var stranger = Enter(2);
        bool? isLetIn = null;
        var login = new ChatLoginReq { Uid = 1, Pftoken = owner == 0 ? "" : _tokens.Give(owner) };
        stranger.Client.Send(ProtoDef.CHAT_LOGIN, login, (isGood, _) => isLetIn = isGood);
        Until(() => isLetIn != null);
        Assert.False(isLetIn);
    }

    [Fact]
    public void A_client_that_does_not_read_delays_nobody_and_misses_nothing()
    {
        const int Count = 30; // answers, far more than fit into the system's buffers
        var ada = Enter(1);
        // 20000 bytes make 40000 hex digits. An answer that lists the twenty players holds some
        // 800,000 characters of names, and thirty such answers some 24 million.
        string name = Convert.ToHexString(RandomNumberGenerator.GetBytes(20000));
        for (int id = 100; id < 120; id++)
            _database.Run(db => db.Execute($"INSERT INTO players (id, name, head) VALUES ({id}, {name}, '')"));
        using var stream = new NetworkStream(Strange(), ownsSocket: true);
        stream.Write(ChatGuest.Pack(ProtoDef.CHAT_LOGIN, new ChatLoginReq { Uid = 2, Pftoken = _tokens.Give(2) }));
        for (int i = 0; i < Count; i++) stream.Write(ChatGuest.Pack(ProtoDef.CHAT_SEARCH_FRIEND, new SearchFriends("0")));

        // A room that waited for the other client would end his connection before it answers Ada.
        for (int i = 0; i < Count; i++) Ask<ChatLoginResq>(ada, ProtoDef.CHAT_GET_FRIENDS_LIST, new ChatLoginReq());
        // One more than Count, for the login is answered too.
        for (int i = 0; i <= Count; i++)
        {
            var header = new byte[15];
            stream.ReadExactly(header);
            // An answer's header has 15 bytes, the last four of them the length of the body. The
            // body is read and dropped; if the connection had ended early, ReadExactly would
            // throw.
            stream.ReadExactly(new byte[BinaryPrimitives.ReadInt32BigEndian(header.AsSpan(11))]);
        }
    }

    /// <summary>
    /// A request's header has 13 bytes and ends with the length of the body: 0x10 announces 16
    /// bytes that never come, and 0x1001 is 4097, one more than 4 KB.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("BAFC0000010000000000000010")] // a heartbeat that breaks off
    [InlineData("BAFC0000010000000000001001")] // more than 4 KB
    public void A_connection_without_a_login_ends_soon(string sent)
    {
        using var stranger = Strange();
        stranger.Send(Convert.FromHexString(sent));
        // Poll also returns true when the other side has ended the connection; Receive then gives
        // 0. With the error as an out parameter, a reset gives 0 too instead of throwing.
        Assert.True(stranger.Poll(TimeSpan.FromSeconds(10), SelectMode.SelectRead));
        Assert.Equal(0, stranger.Receive(new byte[10], SocketFlags.None, out _));
    }

    [Fact]
    public void Friends_are_made_by_both()
    {
        Player ada = Enter(1), bo = Enter(2);
        Ask<AddFriendsResp>(ada, ProtoDef.CHAT_ADD_FRIEND, new AddFriendsReq(2));
        // Type 1 is a request that waits for this player's answer, 5 one that this player has
        // made, and 2 a friend.
        Assert.Equal((1, 1L), Relation(bo));
        Assert.Equal((5, 2L), Relation(ada));
        Assert.Equal("Ada", Ask<AddFriendsResp>(bo, ProtoDef.CHAT_ACCEPT_FRIEND, new AcceptReq(1, true)).Name);
        Assert.Equal((2, 2L), Relation(ada));
        Assert.Equal(2, Ask<SearchFriendsResp>(ada, ProtoDef.CHAT_SEARCH_FRIEND, new SearchFriends("bo")).Infos.Single().Id);

        (int, long) Relation(Player player)
        {
            // Others with higher ids are passed over. The player must not be in the list himself,
            // or Single would find two.
            var other = Ask<ChatLoginResq>(player, ProtoDef.CHAT_GET_FRIENDS_LIST, new ChatLoginReq()).Players.Single(known => known.Id <= 2);
            return (other.Type, other.Id);
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(70000)] // no valid port
    public void A_refused_connection_is_counted(int port)
    {
        var socket = new SocketClientNet();
        socket.Init(0);
        socket.Connect("127.0.0.1", port, null);
        socket.Connect("127.0.0.1", port, null); // too soon
        Until(() => socket.state == EClientConnectState.ConnectStateFailed);
        Assert.False(socket.failReachMaxCount);
        // There is no connection, yet the request counts as open until Close forgets it.
        socket.Send(ProtoDef.CHAT_REPORT, new ChatReportReq(), null);
        Assert.True(socket.ContainCMD(ProtoDef.CHAT_REPORT));
        socket.Close();
        Assert.False(socket.ContainCMD(ProtoDef.CHAT_REPORT));
    }

    [Fact]
    public void A_refused_friend_is_none()
    {
        Player ada = Enter(1), bo = Enter(2);
        Ask<AddFriendsResp>(ada, ProtoDef.CHAT_ADD_FRIEND, new AddFriendsReq(2));
        long gone = 0;
        // Bo does not send this command himself, so the callback is put in directly to catch the
        // push. It brings the id of the player to be removed, here Ada's 1.
        bo.Client.socketClient!.CMDOnceCallBack[ProtoDef.CHAT_DELETE_FRIEND] = (_, packet) =>
        {
            var answer = new Int64Resp();
            NetObjDecoder.Instance.DeSerialize(packet.data, answer);
            gone = answer.Param;
        };
        Ask<AddFriendsResp>(bo, ProtoDef.CHAT_ACCEPT_FRIEND, new AcceptReq(1, false));
        Until(() => gone == 1);
        Assert.DoesNotContain(Ask<ChatLoginResq>(bo, ProtoDef.CHAT_GET_FRIENDS_LIST, new ChatLoginReq()).Players, known => known.Id == 1);
    }

    private Socket Strange()
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        socket.Connect("127.0.0.1", _service.Port);
        return socket;
    }

    private Player Enter(long id)
    {
        var player = new Player(id);
        // Has to come before Connect, as Until updates only the clients in this list.
        _players.Add(player);
        Connect(player);
        return player;
    }

    private void Connect(Player player)
    {
        bool isConnected = false;
        player.Client.Connect("127.0.0.1", _service.Port, () => isConnected = true);
        Until(() => isConnected);
        player.Missed = Ask<ChatLoginResq>(player, ProtoDef.CHAT_LOGIN, new ChatLoginReq { Uid = player.Id, Pftoken = _tokens.Give(player.Id) });
    }

    /// <summary>
    /// The answer has to be good and is read into a new T. Callbacks are kept by command, so a
    /// second request of the same command should only follow once the first is answered.
    /// </summary>
    private T Ask<T>(Player player, short command, ChatMessage request) where T : ChatMessage, new()
    {
        T? answer = null;
        player.Client.Send(command, request, (isGood, packet) =>
        {
            Assert.True(isGood);
            NetObjDecoder.Instance.DeSerialize(packet.data, answer = new T());
        });
        Until(() => answer != null);
        return answer!;
    }

    /// <summary>
    /// Waits up to 20 seconds of real time. Each round is one frame (0.02 s at 50 a second) and one
    /// update of each client; the short sleep gives the server's threads time to work.
    /// </summary>
    private void Until(Func<bool> holds)
    {
        var end = DateTime.UtcNow.AddSeconds(20);
        while (!holds())
        {
            Assert.True(DateTime.UtcNow < end, "it takes too long");
            Pass(0.02f);
            foreach (var player in _players) player.Client.Update(false);
            Thread.Sleep(1);
        }
    }

    private void Pass(float seconds)
    {
        // The cast cuts off, so a time clearly shorter than 0.02 seconds gives no frame.
        _world.Step((int)(seconds * 50));
        RealTimer.UpdateTimeOffset();
    }

    private sealed class Player
    {
        public Player(long id)
        {
            Id = id;
            Client.socketClient!.Init(1);
            Client.id = 1;
            Client.Register(Hear, (_, _, _) => { });
        }

        public long Id { get; }
        public NetClient Client { get; } = new(new SocketClientNet());
        public List<ChatInfo> Heard { get; } = [];
        public ChatLoginResq Missed { get; set; } = new();

        private void Hear(Packet packet)
        {
            // The sender gets the message back as the answer to SEND_WORLD_MESSAGE, the others get
            // it as a push; both are read as the same type.
            if (packet._PacketCmdID is ProtoDef.PUSH_WORLD_MESSAGE or ProtoDef.SEND_WORLD_MESSAGE)
                Heard.AddRange(Read(new SendMessage2WorldResp(), packet).ChatInfos);
            else if (packet._PacketCmdID == ProtoDef.PUSH_PERSONAL_MESSAGE) Heard.Add(Read(new SendMessage2PlayerResp(), packet).ChatInfo!);
        }

        private static T Read<T>(T message, Packet packet) where T : ChatMessage
        {
            NetObjDecoder.Instance.DeSerialize(packet.data, message);
            return message;
        }
    }
}
