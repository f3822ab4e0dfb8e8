/*
 * Keeps a TCP connection to the chat server, with one thread that receives and one that sends.
 * Connect starts ConnectAsync, which resolves the name and opens a socket, and Finish then either
 * drops the result or makes it the current connection and starts both threads. Send only queues
 * packets; SendWaiting serializes and transmits them. The field _socket decides which connection
 * is valid: a thread whose socket is no longer stored there ends without reporting an error.
 * Buffers and queues may be cleared only after both threads have ended, which is why Close,
 * SafeCloseSocket and Finish wait for them.
 */
using System;
using System.Collections;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using Chat;
using Cinderhold;
using Cinderhold.Engine;

namespace GameBase;

/// <summary>A chat connection with a socket of its own, and a thread for each direction.</summary>
public partial class SocketClientNet : SocketClient
{
    public const int FAIL_MAX_COUNT = 3;

    private const int SecondsBetweenTries = 2, TimeOut = 30000, IdleWait = 10;

    /// <summary>
    /// Shared by all clients and kept as long as the process runs. A failed lookup throws before
    /// the assignment and is therefore not stored.
    /// </summary>
    private static readonly ConcurrentDictionary<string, IPAddress[]> dnsCache = new();

    private readonly Lock connectLock = new();
    private volatile Socket? _socket;
    /// <summary>
    /// The newest attempt. Finish discards the socket of any other one, and Reset sets this to null
    /// to cancel an attempt that is still running.
    /// </summary>
    private volatile ConnectData? _attempt;
    /// <summary>
    /// Attempts since the last success or reset, counted once the name is resolved; failedCount
    /// counts those that ended without a connection.
    /// </summary>
    private volatile int connectCount;
    private int failedCount;
    private Queue<Packet> packetList = new();
    private Queue<SendPacketData> sendPacketList = new();
    private ProtoParser protoParser = new();
    private SendPacketParser sendParser = new();
    private Thread? _receiveThread, _sendThread;
    private string? _ip;
    private int _port;
    private Action? _onConnectedSuccCallBack;

    public override bool ConnectState => _socket is { Connected: true };
    public bool connectReachMaxCount => connectCount >= FAIL_MAX_COUNT;

    public bool failReachMaxCount
    {
        get { lock (connectLock) return failedCount >= FAIL_MAX_COUNT; }
    }

    public override void Init(int id)
    {
        base.Init(id);
        ClearReceived();
        packetList = new();
        sendPacketList = new();
        protoParser = new();
        sendParser = new();
    }

    /// <summary>
    /// A command counts as contained while it waits for its answer or still waits to be sent.
    /// </summary>
    public override bool ContainCMD(short cmd)
    {
        lock (RecieveTimeOut)
            if (RecieveTimeOut.ContainsKey(cmd)) return true;
        lock (sendPacketList) return sendPacketList.Any(waiting => waiting.cmdID == cmd);
    }

    /// <summary>Connects, unless the last attempt was less than two seconds ago.</summary>
    public override void Connect(string? ip, int port, Action? onConnectedSuccCallBack)
    {
        // Without a usable address nothing happens: the state stays as it is and the callback is
        // not called.
        if (string.IsNullOrEmpty(ip) || port < 1) return;
        long now = Now;
        // Both times are whole seconds, so a difference of exactly 2 is still refused. After an
        // attempt at 10.9 (stored as 10), a call at 12.9 gives 12 - 10 = 2 and returns, while one
        // at 13.0 gives 3 and connects.
        if (connectTime >= 1 && now - connectTime <= SecondsBetweenTries) return;
        connectTime = now;
        _ip = ip.Trim();
        _port = port;
        _onConnectedSuccCallBack = onConnectedSuccCallBack;
        // Must be set before the attempt starts, since Finish accepts a connection only if it can
        // change the state from connecting to connected.
        state = EClientConnectState.ConnectStateConnecting;
        _ = ConnectAsync(_ip, _attempt = new ConnectData { port = port, onConnectCallback = onConnectedSuccCallBack });
    }

    /// <summary>
    /// Repeats the last Connect with the same arguments and the same minimum interval. Before the
    /// first Connect there is no address, so it does nothing.
    /// </summary>
    public void ReConnect()
    {
        Log.Warning($"id:{m_id} ReConnect()");
        Connect(_ip, _port, _onConnectedSuccCallBack);
    }

    public override void Send(short cmdId, MessageBase data, Action<bool, Packet>? callBack)
    {
        base.Send(cmdId, data, callBack);
        // The sending thread serializes the message later, so callers should not change it after
        // this call. Packets may be queued before a connection exists.
        lock (sendPacketList) sendPacketList.Enqueue(new SendPacketData { cmdID = cmdId, protoData = data });
    }

    public override void HandleReceiveMessages() => MoveReady(packetList);

    /// <summary>
    /// Must not be called on the receiving or sending thread, for example from an override of
    /// OnError, because a thread that joins itself waits forever.
    /// </summary>
    public override void Close()
    {
        if (_socket == null)
        {
            // Without a socket there may still be a running attempt, which Reset cancels.
            Reset();
            return;
        }
        CanSendMessage = false;
        DisposeSocket();
        // Waits for the threads, since one that still runs could add data to the buffers after they are cleared.
        _receiveThread?.Join();
        _sendThread?.Join();
        Reset();
        Log.Info("SocketClient Close() end");
    }

    /// <summary>Like <see cref="Close"/>, but waits for the threads over several frames instead of blocking.</summary>
    public IEnumerator SafeCloseSocket(Action? closeSocketCallback)
    {
        // As this is an iterator, even this first step runs only when the caller starts to
        // iterate.
        DisposeSocket();
        while (_receiveThread is { IsAlive: true } || _sendThread is { IsAlive: true }) yield return null;
        Reset();
        (_receiveThread, _sendThread) = (null, null);
        // Has to follow Reset, which sets the state to none.
        state = EClientConnectState.ConnectStateCanConnect;
        closeSocketCallback?.Invoke();
    }

    /// <summary>Closes the socket, which ends both threads.</summary>
    public void DisposeSocket()
    {
        // The exchange gives the socket to one caller only, so it is disposed once. The field is
        // already null when the threads fail on the closed socket, and Break then ignores their
        // errors.
        var socket = Interlocked.Exchange(ref _socket, null);
        if (socket == null) return;
        try
        {
            socket.Shutdown(SocketShutdown.Both);
        }
        catch (SocketException)
        {
            // The server has already closed the connection.
        }
        socket.Dispose();
    }

    public void Reset()
    {
        _attempt = null;
        CanSendMessage = false;
        state = EClientConnectState.ConnectStateNone;
        lock (RecieveTimeOut) RecieveTimeOut.Clear();
        _msgCopy.Clear();
        lock (packetList) packetList.Clear();
        lock (sendPacketList) sendPacketList.Clear();
        ClearReceived();
    }

    public void ClearConnectAndFailedCount()
    {
        connectCount = 0;
        lock (connectLock) failedCount = 0;
    }

    /// <summary>Tests the socket and returns whether the server is still connected.</summary>
    public bool CheckNetState()
    {
        if (_socket is not { } socket) return false;
        bool wasBlocking = socket.Blocking;
        try
        {
            socket.Blocking = false;
            socket.Send(Array.Empty<byte>());
        }
        catch (SocketException failure) when (failure.SocketErrorCode == SocketError.WouldBlock)
        {
            // The send buffer is full, which means that the socket is connected.
        }
        catch (Exception failure) when (failure is SocketException or ObjectDisposedException)
        {
            return false;
        }
        finally
        {
            // The threads rely on the blocking mode, so it is restored. If the socket was disposed
            // meanwhile, setting it would throw, hence the check of the handle.
            if (socket.SafeHandle is { IsClosed: false }) socket.Blocking = wasBlocking;
        }
        // Poll reports a socket as readable both when data has arrived and when the server has
        // closed the connection. Readable with 0 bytes available therefore means closed, while
        // readable with 12 bytes means connected.
        return !(socket.Poll(1000, SelectMode.SelectRead) && socket.Available == 0) && socket.Connected;
    }

    /// <summary>
    /// Can be called on the receiving thread, the sending thread or a pool thread, so an override
    /// must not assume the main thread.
    /// </summary>
    protected virtual void OnError(string message)
    {
    }

    protected virtual void OnLog(string message)
    {
    }

    private async Task ConnectAsync(string ip, ConnectData attempt)
    {
        if (!dnsCache.TryGetValue(ip, out var addresses))
        {
            try
            {
                addresses = dnsCache[ip] = await Dns.GetHostAddressesAsync(ip).ConfigureAwait(false);
            }
            catch (Exception failure)
            {
                OnError("EndGetHostAddresses error:" + failure);
                return;
            }
        }
        // The list may contain IPv4 and IPv6 addresses; the socket must match the first one, which is used.
        var address = addresses[0];
        // These timeouts apply to the blocking Receive and Send calls of the two threads, not to
        // ConnectAsync.
        var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = TimeOut, SendTimeout = TimeOut };
        (attempt.ip, attempt.socket) = (address.ToString(), socket);
        Interlocked.Increment(ref connectCount);
        try
        {
            await socket.ConnectAsync(address, attempt.port).ConfigureAwait(false);
        }
        catch (Exception failure)
        {
            // Finish recognizes the failure, since the socket is not connected.
            OnLog($"{m_id}:ConnectAsync:{failure.Message}");
        }
        Finish(attempt);
    }

    private void Finish(ConnectData attempt)
    {
        try
        {
            var socket = attempt.socket;
            if (_attempt != attempt)
            {
                socket.Dispose(); // a newer attempt has replaced this one, or the client was closed
                return;
            }
            if (!socket.Connected)
            {
                lock (connectLock) failedCount++;
                state = EClientConnectState.ConnectStateFailed;
                // The message reads properties of the socket, so it is built before the socket is
                // disposed.
                OnError($"Adress({attempt.ip}:{attempt.port}) connect failed, try connect again.socket state Blocking:{socket.Blocking} " +
                    $"Available:{socket.Available}");
                socket.Dispose();
                return;
            }
            // Ends an earlier connection first. Its threads use the same buffer, parsers and
            // queues, so they must be gone before the buffer is cleared and new threads start.
            DisposeSocket();
            _receiveThread?.Join();
            _sendThread?.Join();
            ClearReceived();
            socket.NoDelay = true;
            // Must be stored before the threads start, because SendWaiting stops as soon as this
            // field differs from its own socket.
            _socket = socket;
            ClearConnectAndFailedCount();
            CanSendMessage = true;
            if (!ChangeState(EClientConnectState.ConnectStateConnecting, EClientConnectState.ConnectStateConnected))
            {
                DisposeSocket(); // the client was closed in the meantime
                return;
            }
            // This code usually runs on a pool thread, so the callback is passed to the main
            // thread.
            if (attempt.onConnectCallback != null) MainThread.Post(attempt.onConnectCallback);
            _receiveThread = Start(() => Receive(socket));
            _sendThread = Start(() => SendWaiting(socket));
        }
        catch (Exception failure)
        {
            OnError($"id:{m_id}exception:ConnectResult Error {failure}");
        }
    }

    private static Thread Start(ThreadStart work)
    {
        // Background threads do not keep the process alive when the game exits.
        var thread = new Thread(work) { IsBackground = true };
        thread.Start();
        return thread;
    }

    private void SendWaiting(Socket socket)
    {
        try
        {
            while (_socket == socket && socket.Connected)
            {
                SendPacketData? next = null;
                // While sending is not allowed, packets stay in the queue in their order.
                if (CanSendMessage)
                    lock (sendPacketList) sendPacketList.TryDequeue(out next);
                if (next == null)
                {
                    Thread.Sleep(IdleWait);
                    continue;
                }
                var body = protoParser.Serialize(next.protoData!, out int size);
                var packet = sendParser.Serialize(next.cmdID, body, size, out int packetSize);
                // Recorded before sending, so that a fast answer cannot arrive ahead of its
                // record.
                if (next.cmdID != ProtoDef.HEARTBEAT) RecordPending(next.cmdID, next.protoData);
                // Send may accept only part of the data. If it takes 600 of 1000 bytes, the next
                // round sends the remaining 400 from offset 600.
                for (int sent = 0; sent < packetSize;) sent += socket.Send(packet, sent, packetSize - sent, SocketFlags.None);
            }
        }
        catch (Exception failure)
        {
            if (_socket != socket) OnLog($"{m_id}:SendThread abort:{failure}");
            Break(socket, $"{m_id}:SendMsgError:{failure.Message}");
        }
    }

    // Closing a socket on purpose is not an error, and the next connection may already exist.
    private void Break(Socket socket, string message)
    {
        // The state change succeeds only once, so if both threads fail, one error is reported. The
        // socket stays in place until DisposeSocket is called.
        if (_socket == socket && ChangeState(EClientConnectState.ConnectStateConnected, EClientConnectState.ConnectStateBreak)) OnError(message);
    }
}
