using System;
using System.Collections.Generic;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using Cinderhold;

namespace Communication;

/// <summary>
/// The connection to the game server. Two threads read and write; the main thread takes received messages and state changes from
/// queues. The client can connect again after it was closed.
/// </summary>
/// <param name="signer">Verifies the server's signature; null uses the public key of the settings.</param>
public class SocketClient(IDataDecoder decoder, ISigner? signer) : IChannel
{
    public const int MAX_MSG_PER_LOOP = 16, DEFAULT_RECEIVE_SIZE = 65536, DEFAULT_SEND_SIZE = 8192;

    private const int PriorityCode = 5, PollMicroseconds = 1000;

    // A server that sends thousands of broken frames per second causes an error for each, but the main thread handles only one per
    // frame.
    private const int MostWaitingErrors = 256;

    // Both queues of received messages are guarded by the lock of _normal.
    private readonly Queue<object?> _normal = [], _priority = [], _handOver = [];
    private readonly Queue<IRequestPacket> _requests = [];
    private readonly Queue<NetActionData> _actions = [];

    private readonly Lock _connecting = new();
    private volatile NetState _state;
    private volatile SocketConnection? _connection;
    private int _attempt;

    public SocketClient(IDataDecoder decoder) : this(decoder, null)
    {
    }

    /// <summary>How long the reading and the writing thread pause after each pass.</summary>
    public TimeSpan Rest { get; init; } = TimeSpan.FromMilliseconds(100);

    internal IDataDecoder Decoder => decoder;
    internal NetState State => _state;

    public void TryConnect(string address, int serverPort)
    {
        _state = NetState.NetConnecting;
        Socket? socket = null;
        try
        {
            var ip = IPAddress.Parse(address);
            socket = new Socket(ip.AddressFamily, SocketType.Stream, ProtocolType.Tcp)
            {
                ReceiveBufferSize = DEFAULT_RECEIVE_SIZE,
                SendBufferSize = DEFAULT_SEND_SIZE,
                SendTimeout = 60000,
                NoDelay = true,
                LingerState = new LingerOption(false, 0),
            };
            var data = new ConnectData { ip = address, port = serverPort, socket = socket, Attempt = _attempt };
            var target = new IPEndPoint(ip, serverPort);
            TriggerNetAction(NetActionType.ConnectStart);
            socket.BeginConnect(target, OnConnected, data);
        }
        catch (Exception error)
        {
            socket?.Dispose();
            _state = NetState.NetIdle;
            TriggerNetAction(NetActionType.SocketError, "TryConnect " + error.Message);
        }
    }

    public void SendMessage(IRequestPacket data)
    {
        lock (_requests) _requests.Enqueue(data);
    }

    /// <summary>Takes all priority messages, and of the others as many as one frame can handle.</summary>
    public void HandleReceiveMsg()
    {
        if (_normal.Count == 0 && _priority.Count == 0) return;
        lock (_normal)
        {
            while (_priority.TryDequeue(out var urgent)) _handOver.Enqueue(urgent);
            while (_handOver.Count < MAX_MSG_PER_LOOP && _normal.TryDequeue(out var next)) _handOver.Enqueue(next);
        }
    }

    public object? PopHandleMsg() => _handOver.TryDequeue(out var next) ? next : null;

    public void Close()
    {
        SocketConnection? connection;
        lock (_connecting)
        {
            // Drops a connection attempt that is still in progress.
            _attempt++;
            connection = _connection;
        }
        _state = NetState.NetIdle;
        connection?.Stop();
        lock (_normal)
        {
            _normal.Clear();
            _priority.Clear();
        }
        _handOver.Clear();
        lock (_requests) _requests.Clear();
        // The reading or writing thread may have changed the state before it ended.
        _state = NetState.NetIdle;
        if (connection == null) return;
        _connection = null;
        TriggerNetAction(NetActionType.ConnectClose);
    }

    public bool IsConnect() => _connection?.Socket.Connected ?? false;

    public int IsRealConnected()
    {
        if (_connection?.Socket is not { } socket) return 0;
        if (!socket.Connected) return 1;
        if (socket.Poll(PollMicroseconds, SelectMode.SelectRead) && socket.Available == 0) return 2;
        if (!socket.Poll(PollMicroseconds, SelectMode.SelectWrite)) return 3;
        return socket.Poll(PollMicroseconds, SelectMode.SelectError) ? 4 : 5;
    }

    public bool CheckNetStateIsConnected() => _state == NetState.NetConnected;

    public NetActionData? DequeueNetAction()
    {
        if (_actions.Count == 0) return null;
        lock (_actions) return _actions.TryDequeue(out var next) ? next : null;
    }

    private void TriggerNetAction(NetActionType type, string text = "")
    {
        lock (_actions)
            if (type != NetActionType.SocketError || _actions.Count < MostWaitingErrors) _actions.Enqueue(new NetActionData { Type = type, ExtParam = text });
    }

    // Called on a thread of the pool.
    private void OnConnected(IAsyncResult result)
    {
        var data = (ConnectData)result.AsyncState!;
        var socket = data.socket!;
        SocketConnection? connection = null;
        try
        {
            SocketConnection? former;
            lock (_connecting)
            {
                if (data.Attempt != _attempt)
                {
                    socket.Dispose();
                    return;
                }
                if (_state == NetState.NetConnected)
                {
                    socket.Dispose();
                    TriggerNetAction(NetActionType.ConnectFail, "NetState.NetConnected");
                    return;
                }
                socket.EndConnect(result);
                former = _connection;
                _connection = connection = new SocketConnection(this, socket);
            }
            former?.Stop();
            TriggerNetAction(NetActionType.SocketExchangeKey);
            connection.Begin(signer ?? RsaPssSigner.FromSettings());
        }
        catch (Exception error)
        {
            socket.Dispose();
            lock (_connecting)
            {
                if (data.Attempt != _attempt) return;
                if (_connection == connection) _connection = null;
                _state = NetState.NetIdle;
            }
            TriggerNetAction(NetActionType.ConnectFail,
                error is SocketException failure ? $"SocketException errorCode:{failure.SocketErrorCode},detail:{failure.Message}" : error.Message);
        }
    }

    // The following methods are called by the threads of a connection. Calls of a connection that was replaced are ignored.

    internal bool Established(SocketConnection connection)
    {
        if (connection != _connection) return false;
        _state = NetState.NetConnected;
        TriggerNetAction(NetActionType.ConnectSuccess);
        return true;
    }

    internal void Failed(SocketConnection connection, string text, bool isOver = true)
    {
        if (connection != _connection) return;
        if (isOver) _state = NetState.NetIdle;
        TriggerNetAction(NetActionType.SocketError, text);
    }

    internal void Received(object? entry, int plainLength)
    {
        lock (_normal)
        {
            if (entry is not IResponsePacket packet) _normal.Enqueue(entry);
            else if (packet.GetMessageCode() == PriorityCode) _priority.Enqueue(packet);
            else
            {
                Collect(packet.GetMessageSignature(), plainLength);
                _normal.Enqueue(packet);
            }
        }
    }

    internal IRequestPacket? NextRequest()
    {
        if (_requests.Count == 0) return null;
        lock (_requests) return _requests.TryDequeue(out var next) ? next : null;
    }

    private static void Collect(string signature, int length)
    {
        if (AppLaunch.Instance is { } launch && launch.MessageNeedCollect.Contains(signature))
            lock (launch.MessageLengthDic) launch.MessageLengthDic[signature] = length;
        if (SocketConnection.LogsTraffic) D.warn("response message = {0} length = {1}", signature, length);
    }
}
