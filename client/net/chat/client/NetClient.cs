using System;
using System.Collections.Generic;
using Chat;
using Cinderhold;

namespace GameBase;

/// <summary>
/// The client of the chat connection: sends requests, passes received packets to their callbacks, and sends heartbeats.
/// </summary>
public class NetClient
{
    // If more packets are waiting, a frame handles several of them.
    private const int Backlog = 60;

    public int id;
    public Action? onHeartBeatTimeOut;
    public Action? SendDataQueuAdded;
    private readonly HeartBeat? heartBeat;

    public NetClient() : this(new SocketClientGame())
    {
    }

    public NetClient(SocketClient socketClient)
    {
        this.socketClient = socketClient;
        heartBeat = new HeartBeat(this);
    }

    public SocketClient? socketClient { get; private set; }

    /// <summary>Receives every packet.</summary>
    public Action<Packet>? serverCmd { get; private set; }

    /// <summary>Receives the error message, whether to show it to the player, and the delay until the next attempt.</summary>
    public Action<string, bool, int>? onError { get; private set; }

    public bool ConnectState => socketClient?.ConnectState ?? false;
    public bool CanSendMessage => socketClient?.CanSendMessage ?? false;
    public bool connecting => state == EClientConnectState.ConnectStateConnecting;
    public Dictionary<short, SendPacketData>? RecieveTimeOut => socketClient?.RecieveTimeOut;
    public bool NeedLagTips => heartBeat?.NeedLagTips ?? false;

    public EClientConnectState state
    {
        get => socketClient?.state ?? EClientConnectState.ConnectStateNone;
        set { if (socketClient != null) socketClient.state = value; }
    }

    public bool ContainCMD(short cmd) => socketClient?.ContainCMD(cmd) ?? false;

    public void Connect(string ip, int port, Action? onConnectSuccCallBack) => socketClient?.Connect(ip, port, () =>
    {
        heartBeat?.InitTime();
        onConnectSuccCallBack?.Invoke();
    });

    public void Register(Action<Packet> serverCmd, Action<string, bool, int> onError) => (this.serverCmd, this.onError) = (serverCmd, onError);

    public void Send(short cmdId, MessageBase data, Action<bool, Packet>? callBack)
    {
        socketClient?.Send(cmdId, data, callBack);
        if (cmdId != ProtoDef.HEARTBEAT) SendDataQueuAdded?.Invoke();
    }

    /// <summary>Handles received packets. Called once per frame.</summary>
    public void Update(bool forceReceiveAll)
    {
        if (socketClient is not { ConnectState: true } || connecting) return;
        if (heartBeat != null && (long)RealTimer.elapsedSeconds - socketClient.connectTime >= 2 && (id == 1 || id == 0 && socketClient.CanSendMessage))
            heartBeat.Update();
        if (socketClient == null) return; // the heartbeat's callback may have destroyed the client

        socketClient.HandleReceiveMessages();
        int waiting = socketClient.GetMsgCount(), count = Math.Min(waiting > Backlog ? waiting / Backlog : 1, waiting);
        for (int i = 0; i < count && socketClient is { } socket && socket.HasHandleMsg(); i++) Handle(socket, socket.PopHandleMsg());
    }

    public void Disconnect() => socketClient?.Close();

    public void OnDestroy()
    {
        if (socketClient == null) return;
        Disconnect();
        socketClient.Destory();
        socketClient = null;
    }

    private void Handle(SocketClient socket, Packet packet)
    {
        short command = packet._PacketCmdID;
        if (packet._Status == 0 && command is (1 or 3)) socket.CanSendMessage = true;
        heartBeat?.Recv(command, packet);
        lock (socket.RecieveTimeOut) socket.RecieveTimeOut.Remove(command);
        Answer(socket.CMDOnceCallBack, command, packet);
        serverCmd?.Invoke(packet);
    }

    private static void Answer(Dictionary<short, Action<bool, Packet>?> waiting, short command, Packet packet)
    {
        Action<bool, Packet>? callBack;
        lock (waiting)
            if (!waiting.Remove(command, out callBack)) return;
        try
        {
            // The callback may send the same request again, and register itself for the next answer.
            callBack?.Invoke(packet._Status == 0, packet);
        }
        catch (Exception failure)
        {
            D.error("{0}", "network1:" + failure);
            lock (waiting) waiting.TryAdd(command, callBack);
        }
    }
}
