using System;
using System.Collections.Generic;
using System.Threading;
using Chat;
using Cinderhold;

namespace GameBase;

/// <summary>A way for chat packets to go and come. What it receives waits here for the main thread.</summary>
public class SocketClient
{
    public const int MAX_MSG_PER_LOOP = 16;

    protected int m_id;
    protected Queue<Packet> _msgCopy = new();
    private volatile int _state;
    private volatile bool _canSendMessage;

    /// <summary>Who is told of a command's next answer, and whether it is a good one.</summary>
    public Dictionary<short, Action<bool, Packet>?> CMDOnceCallBack { get; } = [];

    /// <summary>Requests that wait for their answer.</summary>
    public Dictionary<short, SendPacketData> RecieveTimeOut { get; } = [];

    /// <summary>When it last tried to connect, in seconds of the real clock; 0 for never.</summary>
    public long connectTime { get; protected set; }

    public int id => m_id;

    public EClientConnectState state
    {
        get => (EClientConnectState)_state;
        set => _state = (int)value;
    }

    /// <summary>Only the client with id 0 waits for it.</summary>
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

    /// <summary>Makes some of what has come ready for the main thread.</summary>
    public virtual void HandleReceiveMessages()
    {
    }

    public virtual bool HasHandleMsg() => _msgCopy.Count > 0;
    public virtual int GetMsgCount() => _msgCopy.Count;
    public virtual Packet PopHandleMsg() => _msgCopy.TryDequeue(out var packet) ? packet : default;

    public bool IsNeedRecordTimeoutCmd(short cmdId) => cmdId is not (ProtoDef.LOGIN_SUCCESSFUL or ProtoDef.WORDLMAP_CLOSEMAP);

    /// <summary>False when the state is another one by now.</summary>
    protected bool ChangeState(EClientConnectState from, EClientConnectState to) =>
        Interlocked.CompareExchange(ref _state, (int)to, (int)from) == (int)from;

    protected static long Now => (long)RealTimer.elapsedSeconds;

    /// <summary>Only the client with id 0 keeps account of its requests.</summary>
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
