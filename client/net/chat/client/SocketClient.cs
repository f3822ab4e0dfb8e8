using System;
using System.Collections.Generic;
using System.Threading;
using Chat;
using Cinderhold;

namespace GameBase;

/// <summary>Base class of the connections for chat packets. Received packets are queued for the main thread.</summary>
public class SocketClient
{
    public const int MAX_MSG_PER_LOOP = 16;

    protected int m_id;
    protected Queue<Packet> _msgCopy = new();
    private volatile int _state;
    private volatile bool _canSendMessage;

    /// <summary>Callbacks for the next answer to a command. Their first argument tells whether the request succeeded.</summary>
    public Dictionary<short, Action<bool, Packet>?> CMDOnceCallBack { get; } = [];

    /// <summary>Requests that have not been answered yet.</summary>
    public Dictionary<short, SendPacketData> RecieveTimeOut { get; } = [];

    /// <summary>The time of the last connection attempt in seconds of <see cref="RealTimer"/>; 0 if there was none.</summary>
    public long connectTime { get; protected set; }

    public int id => m_id;

    public EClientConnectState state
    {
        get => (EClientConnectState)_state;
        set => _state = (int)value;
    }

    /// <summary>Whether packets may be sent now. Only the client with id 0 has to wait for its login.</summary>
    public bool CanSendMessage
    {
        get => m_id != 0 || _canSendMessage;
        set => _canSendMessage = value;
    }

    public virtual bool ConnectState => false;

    public virtual void Init(int id)
    {
        m_id = id;
        _msgCopy = new Queue<Packet>();
    }

    public virtual bool ContainCMD(short cmd) => false;

    public virtual void Destory()
    {
    }

    public virtual void Close()
    {
    }

    public virtual void Connect(string? ip, int port, Action? onConnectedSuccCallBack)
    {
    }

    public virtual void Send(short cmdId, MessageBase data, Action<bool, Packet>? callBack)
    {
        if (callBack == null) return;
        lock (CMDOnceCallBack) CMDOnceCallBack[cmdId] = callBack;
    }

    /// <summary>Moves some received packets to the queue of the main thread.</summary>
    public virtual void HandleReceiveMessages()
    {
    }

    public virtual bool HasHandleMsg() => _msgCopy.Count > 0;
    public virtual int GetMsgCount() => _msgCopy.Count;
    public virtual Packet PopHandleMsg() => _msgCopy.TryDequeue(out var packet) ? packet : default;

    public bool IsNeedRecordTimeoutCmd(short cmdId) => cmdId is not (ProtoDef.LOGIN_SUCCESSFUL or ProtoDef.WORDLMAP_CLOSEMAP);

    /// <summary>Changes the state, unless it is no longer the expected one; returns false then.</summary>
    protected bool ChangeState(EClientConnectState from, EClientConnectState to) =>
        Interlocked.CompareExchange(ref _state, (int)to, (int)from) == (int)from;

    protected static long Now => (long)RealTimer.elapsedSeconds;

    /// <summary>Records a request that waits for an answer. Only the client with id 0 records its requests.</summary>
    protected void RecordPending(short cmdId, MessageBase? data)
    {
        if (cmdId == ProtoDef.HEARTBEAT || m_id != 0 || !IsNeedRecordTimeoutCmd(cmdId)) return;
        lock (RecieveTimeOut) RecieveTimeOut.TryAdd(cmdId, new SendPacketData { cmdID = cmdId, protoData = data });
    }

    protected void MoveReady(Queue<Packet> received)
    {
        lock (received)
            for (int i = 0; i < MAX_MSG_PER_LOOP && received.TryDequeue(out var packet); i++) _msgCopy.Enqueue(packet);
    }
}
