/*
 * Checks the chat's NetClient against a ChatSession without a network. The constructor joins them
 * by the events of ChatFacade: what the client sends goes to the session, and the session's
 * packets come back through recvMsgEvent. Answers are handled as the world is stepped, so the
 * tests decide how many frames pass. The events and NetworkService are static, hence the reset
 * before and after each test.
 */
using System;
using System.Collections.Generic;
using Ashgrove.Protocol.Structure;
using Cinderhold.Engine;
using Cinderhold.Services.Chat;
using Cinderhold.Services.Storage;
using Cinderhold.Tests.Engine;
using GameBase;
using Xunit;

namespace Cinderhold.Tests.Net.Chat;

/// <summary>Tests the chat's client. The test carries its packets, as the scripts do in the game.</summary>
public sealed class ChatBridgeTests : IDisposable
{
    private readonly World _world = new();
    private readonly Database _database = Database.InMemory();
    private readonly ChatSession _session;
    private readonly NetClient _client;
    private readonly List<int> _heard = [];
    private readonly List<string> _errors = [];
    private int _requests;

    public ChatBridgeTests()
    {
        RealTimer.Reset();
        ChatFacade.ResetStatic();
        NetworkService.ResetStatic();
        _database.Run(db => db.Execute($"INSERT INTO players (id, name, head) VALUES (3, 'Ada', ''), (4, 'Bo', '')"));
        _session = new ChatSession(new ChatRoom(_database, TimeProvider.System), packet => ChatFacade.recvMsgEvent.SafeInvoke(packet, null), playerId: 3);
        // Plays the scripts' part in connecting: a key such as socketConnect is answered at once
        // with socketConnectResult.
        ChatFacade.mainToHotEvent += (key, data) => ChatFacade.hotToMainEvent.SafeInvoke(key + "Result", data);
        ChatFacade.sendMsgEvent += (packet, length) =>
        {
            // Counted before the check, so requests that get no answer count too.
            _requests++;
            if (!Silent) _session.Receive(packet.AsSpan(0, (int)length!));
        };
        _client = NetworkService.CreateClient(1);
        _client.Register(packet => _heard.Add(packet._PacketCmdID), (message, _, _) => _errors.Add(message));
        _client.Connect("", 0, null);
    }

    private bool Silent { get; set; }

    public void Dispose()
    {
        _client.OnDestroy();
        ChatFacade.ResetStatic();
        NetworkService.ResetStatic();
        _database.Dispose();
        _world.Dispose();
    }

    [Fact]
    public void Requests_are_answered_one_a_frame()
    {
        Assert.Same(_client, NetworkService.CreateClient(9));
        var answers = new List<string>();
        _client.Send(ProtoDef.CHAT_LOGIN, new ChatLoginReq { Uid = 3 }, (_, _) => answers.Add("never: another one asked"));
        // Callbacks are kept by command, so this one replaces the one above. The first answer with
        // 1700 calls it and it registers "again", which the second such answer calls; the third
        // finds no callback. The general handler still hears each of the four packets.
        _client.Send(ProtoDef.CHAT_LOGIN, new ChatLoginReq { Uid = 3 }, (isGood, _) =>
        {
            answers.Add("login " + isGood);
            _client.Send(ProtoDef.CHAT_LOGIN, new ChatLoginReq { Uid = 3 }, (_, _) => answers.Add("again"));
        });
        _client.Send(1713, new ItemSpecMsg(), (isGood, _) => answers.Add("unknown " + isGood));
        _world.Step();
        Assert.Equal(["login True"], answers);
        _world.Step(3);
        Assert.Equal(["login True", "again", "unknown False"], answers);
        Assert.Equal([1700, 1700, 1713, 1700], _heard);

        for (int i = 0; i < 120; i++) _client.Send(ProtoDef.HEARTBEAT, new ItemSpecMsg(), null);
        _heard.Clear();
        _world.Step(8); // 16 become ready in each frame: from 61 on one in sixty is handled, at least one
        Assert.InRange(_heard.Count, 8, 12);
    }

    [Fact]
    public void An_answer_may_ask_again_with_itself()
    {
        int answers = 0;
        Ask();
        _world.Step(5);
        Assert.Equal(3, answers);

        void Ask() => _client.Send(1713, new ItemSpecMsg(), Hear);
        void Hear(bool isGood, Packet packet)
        {
            // If the client removed the callback only after the call, it would drop the one just
            // registered here, and the count would stay at 1.
            if (++answers < 3) Ask();
        }
    }

    [Fact]
    public void Nobody_logs_in_as_another()
    {
        bool? isGood = null;
        _client.Send(ProtoDef.CHAT_LOGIN, new ChatLoginReq { Uid = 4 }, (good, _) => isGood = good);
        _world.Step();
        // Null, which means that no answer came, would fail here too.
        Assert.False(isGood);
    }

    [Fact]
    public void Silence_ends_the_connection()
    {
        Pass(6);
        Assert.Equal(1, _requests);
        Assert.Empty(_errors);
        Silent = true;
        // Three more requests go out unanswered, which makes four; then the client gives up and
        // reports it once.
        for (int i = 0; i < 4; i++) Pass(5);
        Assert.Equal((4, "HearBeat Time Out ~~~~!!! server disconnected"), (_requests, Assert.Single(_errors)));
        Assert.False(_client.ConnectState);
    }

    private void Pass(int seconds)
    {
        // A second has 50 frames. The two steps after the update let the client act on the new
        // time.
        _world.Step(seconds * 50);
        RealTimer.UpdateTimeOffset();
        _world.Step(2);
    }
}
