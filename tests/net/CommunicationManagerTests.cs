using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using Communication;
using Xunit;

namespace Cinderhold.Tests.Net;

public sealed class CommunicationManagerTests : ICommunicationMessageHandler
{
    private readonly Line _line = new();
    private readonly CommunicationManager _manager;
    private readonly List<string> _heard = [];
    private int _milliseconds;

    public CommunicationManagerTests()
    {
        RealTimer.Reset();
        _manager = new CommunicationManager(_line, new DefaultCommunicationMessageFactory(), null, null, 30);
        _manager.RegisterMessageHandler("Note9", this);
    }

    private sealed class Line : IChannel
    {
        public readonly List<IRequestPacket> Sent = [];
        public readonly Queue<object> Received = [];
        public readonly Queue<NetActionData> Actions = [];

        public void TryConnect(string address, int serverPort) { }
        public void SendMessage(IRequestPacket data) => Sent.Add(data);
        public void HandleReceiveMsg() { }
        public object? PopHandleMsg() => Received.TryDequeue(out var next) ? next : null;
        public void Close() { }
        public bool IsConnect() => true;
        public int IsRealConnected() => 5;
        public bool CheckNetStateIsConnected() => true;
        public NetActionData? DequeueNetAction() => Actions.TryDequeue(out var next) ? next : null;
    }

    void ICommunicationMessageHandler.HandleMessage(object message, long responseTime)
    {
        _heard.Add(((Note)message).Text);
        Thread.Sleep(_milliseconds);
    }

    private void Receive(string text, int orderId) => _line.Received.Enqueue(new DefaultResponsePacket("Note9", 9, orderId, new Note { Text = text }, 0));

    [Theory]
    [InlineData(0, 5, 2, true, "3 4")]
    [InlineData(0, 5, 4, true, "")]
    [InlineData(0, 5, -1, true, "0 1 2 3 4")] // the server has got nothing
    [InlineData(7, 5, 6, true, "0 1 2 3 4")]
    [InlineData(7, 5, 5, false, "")] // number 6 is no longer there
    [InlineData(7, 5, -1, false, "")]
    [InlineData(65533, 5, 65534, true, "2 3 4")] // 65533 65534 65535 0 1
    [InlineData(65533, 5, 0, true, "4")]
    [InlineData(65533, 5, 65531, false, "")]
    [InlineData(0, 81, 0, true,
        "1 2 3 4 5 6 7 8 9 10 11 12 13 14 15 16 17 18 19 20 21 22 23 24 25 26 27 28 29 30 31 32 33 34 35 36 37 38 39 40 41 42 43 44 45 " +
        "46 47 48 49 50 51 52 53 54 55 56 57 58 59 60 61 62 63 64 65 66 67 68 69 70 71 72 73 74 75 76 77 78 79 80")]
    [InlineData(0, 82, 0, false, "")] // eighty are remembered
    public void After_a_break_the_server_gets_what_it_has_not_got(int firstOrderId, int count, int got, bool isComplete, string again)
    {
        for (int i = 0; i < firstOrderId; i++) _manager.SendMessage(new Note(), withoutOrderId: false, addCache: false);
        for (int i = 0; i < count; i++) _manager.SendMessage(new Note { Number = i }, withoutOrderId: false, addCache: true);
        _line.Sent.Clear();
        Assert.Equal(isComplete, _manager.SendCacheMsg(got));
        Assert.Equal(again, string.Join(' ', _line.Sent.Select(Number)));
        Assert.Equal(Enumerable.Range(firstOrderId + count, _line.Sent.Count).Select(id => id & 0xFFFF), _line.Sent.Select(p => p.GetOrderID()));
        _line.Sent.Clear();
        Assert.Equal(isComplete, _manager.SendCacheMsg(got));
        Assert.Empty(_line.Sent);
    }

    private static int Number(IRequestPacket packet)
    {
        var note = new Note();
        ThriftSerialize.DeSerialize(note, packet.GetData(), 10, packet.GetData().Length - 10, false);
        return note.Number;
    }

    [Fact]
    public void A_request_without_order_id_hides_no_gap_and_does_not_come_again()
    {
        for (int i = 0; i < 4; i++) _manager.SendMessage(new Note(), withoutOrderId: false, addCache: false);
        _manager.SendMessage(new Note(), withoutOrderId: true, addCache: true);
        _manager.SendMessage(new Note(), withoutOrderId: false, addCache: true);
        _line.Sent.Clear();
        Assert.False(_manager.SendCacheMsg(1));
        Assert.True(_manager.SendCacheMsg(3));
        Assert.Single(_line.Sent);
    }

    [Fact]
    public void A_frame_handles_messages_for_two_milliseconds_but_always_one()
    {
        Receive("a", 3);
        Receive("b", 0);
        Receive("c", 4);
        _milliseconds = 5;
        _manager.UpdateMsg();
        Assert.Equal(["a"], _heard);
        _manager.UpdateMsg();
        Assert.Equal(["a", "b"], _heard);
        Assert.Equal(3, _manager.GetProcessedServerSeq());
        Assert.False(_manager.IsOutOfContact());
        Thread.Sleep(40);
        Assert.True(_manager.IsOutOfContact());
    }

    [Fact]
    public void What_happens_to_the_line_is_told_one_thing_a_frame_before_its_messages()
    {
        void Listen(NetActionType type, string text) => _heard.Add(type + text);
        _manager.AddListener(Listen);
        _line.Actions.Enqueue(new NetActionData { Type = NetActionType.ConnectStart });
        _line.Actions.Enqueue(new NetActionData { Type = NetActionType.SocketError, ExtParam = " torn" });
        Receive("a", 0);
        _manager.UpdateMsg();
        _manager.UpdateMsg();
        Assert.Equal(["ConnectStart", "a", "SocketError torn"], _heard);
        _manager.RemoveListener(Listen);
        _line.Actions.Enqueue(new NetActionData());
        _manager.UpdateMsg();
        Assert.Equal(3, _heard.Count);
    }
}
