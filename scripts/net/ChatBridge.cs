using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Carries the chat's packets over the game connection.</summary>
public sealed class ChatBridge
{
    private readonly GameConnection _connection;

    // Whether the chat has requested a connection and has no answer yet, for instance before the login. The answer returns the
    // request's callback.
    private bool _isAsked;
    private object? _callback;

    public ChatBridge(GameConnection connection) => _connection = connection;

    public void Open()
    {
        _connection.On<GcChatTransMessage>(message => ChatFacade.recvMsgEvent.SafeInvoke(message.Packet, null));
        _connection.CameIn = OnCameIn;
        _connection.WentOut = OnWentOut;
        ChatFacade.mainToHotEvent += OnRequest;
        ChatFacade.sendMsgEvent += Send;
    }

    private void OnRequest(string key, object? data)
    {
        if (key != "socketConnect") return;
        _isAsked = true;
        _callback = data;
        if (_connection.IsIn) Answer();
    }

    private void Answer()
    {
        _isAsked = false;
        ChatFacade.hotToMainEvent.SafeInvoke("socketConnectResult", _callback);
    }

    private void OnCameIn(bool again)
    {
        if (_isAsked) Answer();
        else if (again) ChatFacade.hotToMainEvent.SafeInvoke("gameReconnetSuccess", null);
    }

    // A restarted server does not know the chat's session, so the chat sends nothing until it has logged in again.
    private static void OnWentOut()
    {
        ChatManager.instance.isConnect = false;
        MessageDispatcher.Send("CHAT_CONNECT_ERROR");
    }

    // The packet is copied because the chat reuses its buffer.
    private void Send(byte[] buffer, object? length)
    {
        var packet = new byte[(int)length!];
        Array.Copy(buffer, packet, packet.Length);
        // What the player has written is sent again, like his other requests, if the services end before they have stored it.
        if (IsMessage(packet)) _connection.Ask(new CgSayInChat { Packet = packet }, static _ => { }, static _ => { });
        else _connection.Send(new CgChatTransMessage { Packet = packet });
    }

    // The command is the second field of a packet, behind three bytes.
    private static bool IsMessage(byte[] packet) =>
        (packet[3] << 8 | packet[4]) is ProtoDef.SEND_WORLD_MESSAGE or ProtoDef.SEND_ALLIANCE_MESSAGE or ProtoDef.SEND_PERSONAL;
}
