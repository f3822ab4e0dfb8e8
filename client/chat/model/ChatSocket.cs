using System;
using System.Globalization;
using Cinderhold.Engine;
using GameBase;

namespace Cinderhold;

/// <summary>Keeps the chat connected and logged in, and forwards each packet to the dispatcher as a message.</summary>
public class ChatSocket : BaseGameSingleton<ChatSocket>
{
    /// <summary>The waiting indicators of the chat window and of the chat bar.</summary>
    public const int CHAT_KEY = 99990, CHAT_BAR = 99999;
    public const string CHAT_KEY_STRING = "99990", CHAT_BAR_STRING = "99999";

    /// <summary>The time in seconds after which an unanswered login is sent again.</summary>
    public const float REQUEST_TIMEOUT = 60;

    private const float DelayStep = 5, LongestDelay = 60, SecondsBetweenRetries = 15;

    [NotAuthored] public NetClient? client;
    internal float _lastCheckLogin;
    private string ip = "";
    private int port;
    private bool connecting;
    private float connectCD = DelayStep;
    private float _lastHeartBeat, _lastCheckTime = float.NaN;

    public bool NetConnectState => client?.ConnectState == true;

    /// <summary>Whether a command has not been answered yet.</summary>
    public bool ContainCMD(int cmd) => client?.ContainCMD((short)cmd) ?? false;

    public void Connect(string ip, int port)
    {
        (this.ip, this.port) = (ip, port);
        if (connecting) return;
        if (NetConnectState) ConnectSuccess();
        else ConnectChatServer();
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        NetworkService.Heartbeat += OnHeartbeatUpdate;
        MessageDispatcher.AddListener(MsgDef.CHAT_CONNECT_ERROR, OnChatNetError, immediate: true);
        MessageDispatcher.AddListener(MsgDef.MSG_CHAT_SOCKET_CONNECT_ERROR_LOG, ConnetctErrorLog, immediate: true);
    }

    public override void OnObjectDestroyed()
    {
        NetworkService.Heartbeat -= OnHeartbeatUpdate;
        MessageDispatcher.RemoveListener(MsgDef.CHAT_CONNECT_ERROR, OnChatNetError, immediate: true);
        MessageDispatcher.RemoveListener(MsgDef.MSG_CHAT_SOCKET_CONNECT_ERROR_LOG, ConnetctErrorLog, immediate: true);
        base.OnObjectDestroyed();
    }

    public override void ClearData()
    {
    }

    private static void OnPacket(Packet packet)
    {
        const float later = MessageDispatcher.NextUpdate;
        if (packet._PacketCmdID != ProtoDef.HEARTBEAT) MessageDispatcher.Send(MsgDef.MSG_RECEIVE_PROTOMESSAGE, packet, later);
        if (packet._Status != 0)
            MessageDispatcher.Send(MsgDef.CHAT_NET_STATUSERROR, Language.GetContent(packet._Status.ToString(CultureInfo.InvariantCulture)),
                later);
        MessageDispatcher.Send(ChatManager.FromChat(packet._PacketCmdID), packet, later);
    }

    private void ConnectChatServer()
    {
        connecting = true;
        MessageDispatcher.Send(MsgDef.CHAT_CONNECTING);
        if (client == null)
        {
            client = NetworkService.CreateClient(1);
            client.Register(OnPacket, (error, _, _) =>
            {
                MessageDispatcher.Send(MsgDef.MSG_CHAT_SOCKET_CONNECT_ERROR_LOG, error, MessageDispatcher.NextUpdate);
                OnError();
            });
        }
        else if (client.ConnectState)
        {
            client.Disconnect();
        }
        client.Connect(ip, port, ConnectSuccess);
    }

    private void ConnectSuccess()
    {
        (connecting, connectCD) = (false, DelayStep);
        MessageDispatcher.Send(MsgDef.CHAT_CONNECT_SUCCESS);
    }

    private void OnError()
    {
        if (!connecting) return;
        (connecting, connectCD) = (false, Math.Min(LongestDelay, connectCD + DelayStep));
        MessageDispatcher.Send(MsgDef.CHAT_CONNECT_ERROR, null, connectCD);
    }

    private void ConnetctErrorLog(Message message)
    {
        ChatManager.instance.isConnect = false;
        ConnectChatServer();
    }

    private void OnChatNetError(Message message)
    {
        if (!NetConnectState) ConnetctErrorLog(message);
    }

    private void OnHeartbeatUpdate(float elapsed)
    {
        float now = (float)Time.Now;
        if (Math.Abs(now - _lastHeartBeat) > 1)
        {
            CheckSocket();
            _lastHeartBeat = now;
        }
        if (Math.Abs(now - _lastCheckLogin) <= REQUEST_TIMEOUT) return;
        if (NetConnectState && !ChatManager.instance.isConnect) ChatManager.instance.LoginChatServer();
        _lastCheckLogin = now;
    }

    private void CheckSocket()
    {
        int indicator = ChatFrame.instance != null && ChatFrame.instance.IsOpen ? CHAT_KEY : CHAT_BAR;
        bool isWaitingShown = Indicator.Instance.GetIndicator(indicator) != null;
        // The network check is skipped if the game is connected, since servers on the same machine need no network card.
        if (!NetFacade.instance.IsConnected && !Machine.IsNetworkReachable)
        {
            if (!isWaitingShown) MessageDispatcher.Send(MsgDef.CHAT_CONNECT_ERROR);
        }
        else if (NetConnectState && ChatManager.instance.isConnect && isWaitingShown)
        {
            Indicator.Instance.Hide(indicator);
            MessageDispatcher.Send(MsgDef.MSG_ON_CHAT_LOGIN_SUCCESS);
        }

        if (client == null || client.ConnectState) return;
        float now = (float)Time.Now;
        if (float.IsNaN(_lastCheckTime)) _lastCheckTime = now;
        if (Math.Abs(now - _lastCheckTime) <= SecondsBetweenRetries) return;
        _lastCheckTime = now;
        MessageDispatcher.Send(MsgDef.CHAT_CONNECT_ERROR);
    }
}
