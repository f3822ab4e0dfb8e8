/*
 * Runs a chat connection on top of the game's own one by exchanging events with the scripts
 * through ChatFacade. Connect only raises "socketConnect"; the connection counts as established
 * once OnHotToMainEvent receives "socketConnectResult". Send serializes a packet and raises it as
 * an event, while incoming buffers are parsed in OnEventRecvMsg and wait in packetList until
 * HandleReceiveMessages moves them to the main thread's queue. Init must come first, because it
 * subscribes to the events, and Destory ends the subscriptions.
 */
using System;
using System.Collections.Generic;
using Chat;
using Cinderhold;
using Cinderhold.Engine;

namespace GameBase;

/// <summary>A chat connection without a socket: the scripts send its packets over the game connection.</summary>
public class SocketClientGame : SocketClient
{
    private Queue<Packet> packetList = new();
    private PacketParser parser = new();
    private ProtoParser protoParser = new();
    private SendPacketParser sendParser = new();
    private bool m_isConnected;

    public override bool ConnectState => m_isConnected;

    public override void Init(int id)
    {
        base.Init(id);
        packetList = new();
        parser = new();
        protoParser = new();
        sendParser = new();
        // Each Init needs a matching Destory: a second subscription would queue every received
        // packet twice.
        ChatFacade.recvMsgEvent += OnEventRecvMsg;
        ChatFacade.hotToMainEvent += OnHotToMainEvent;
    }

    public override void Destory()
    {
        ChatFacade.recvMsgEvent -= OnEventRecvMsg;
        ChatFacade.hotToMainEvent -= OnHotToMainEvent;
    }

    public override void Close()
    {
        m_isConnected = false;
        _msgCopy.Clear();
        // Both queues are emptied, so packets received before closing are not delivered
        // afterwards. The event subscriptions stay, and a later Connect works without another
        // Init.
        lock (packetList) packetList.Clear();
    }

    /// <summary>Asks the scripts to connect. They answer with the event "socketConnectResult" and pass the callback back.</summary>
    public override void Connect(string? ip, int port, Action? onConnectedSuccCallBack) =>
        ChatFacade.mainToHotEvent.SafeInvoke("socketConnect", onConnectedSuccCallBack);

    public override void Send(short cmdId, MessageBase data, Action<bool, Packet>? callBack)
    {
        // Registers the callback before the packet leaves, so that even an immediate answer finds
        // it.
        base.Send(cmdId, data, callBack);
        var body = protoParser.Serialize(data, out int size);
        var packet = sendParser.Serialize(cmdId, body, size, out int packetSize);
        ChatFacade.sendMsgEvent.SafeInvoke(packet, packetSize);
        RecordPending(cmdId, data);
    }

    public override void HandleReceiveMessages() => MoveReady(packetList);

    private void OnEventRecvMsg(byte[] bytes, object? data)
    {
        // Each buffer holds exactly one packet, so the header of an earlier, incomplete packet must be dropped.
        parser.Reset();
        int index = 0, count = bytes.Length;
        bool result = true;
        // A buffer without a complete packet adds nothing to the queue.
        if (parser.Parse(bytes, ref index, ref count, ref result))
            lock (packetList) packetList.Enqueue(parser.GetPacket());
    }

    private void OnHotToMainEvent(string? key, object? data)
    {
        try
        {
            switch (key)
            {
                case "socketConnectResult":
                    // The callback below runs before sending is allowed and the state changes. If
                    // it throws, the catch block logs the failure and those two steps are left
                    // out.
                    m_isConnected = true;
                    (data as Action)?.Invoke();
                    CanSendMessage = true;
                    state = EClientConnectState.ConnectStateConnected;
                    break;
                case "playerChangeName":
                    m_isConnected = true;
                    D.warn("[SocketClientGame::OnEventPlayerChangeName]callback={0}", ChatPlayerData.Instance?.Name);
                    Notify(ProtoDef.GENERAL_CHANGE_NAME);
                    break;
                case "gameReconnetSuccess":
                    // After the game has reconnected, a chat connection that still exists only
                    // needs a new login; otherwise listeners are told through PUSH_LOGIN_PUSH.
                    bool isConnected = ChatManager.instance.isConnectChatServer;
                    D.warn("[SocketClientGame::OnEventGameReconnetSuccess]isConnectChatServer={0}", isConnected);
                    if (isConnected) ChatManager.instance.LoginChatServer();
                    else Notify(ProtoDef.PUSH_LOGIN_PUSH);
                    break;
            }
        }
        catch (Exception failure)
        {
            D.error("{0}", "[SocketClientGame::OnHotToMainEvent error]: " + failure);
        }
    }

    private static void Notify(int command) => MessageDispatcher.Send("MSGP_" + command);
}
