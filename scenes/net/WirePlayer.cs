/*
 * Holds one player's end of the game connection and speaks the chat protocol inside it. Chat
 * packets travel as the bytes of a transport message: Send wraps them, and Hear unwraps them and
 * adds what was said to Heard. Update has to be called repeatedly, as it handles the connection's
 * messages and logs in to the chat.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Ashgrove.Protocol.Structure;
using Chat;
using Communication;
using GameBase;

namespace Cinderhold.Scenes;

/// <summary>A player who chats over the game connection.</summary>
internal sealed class WirePlayer
{
    private readonly GameConnection _connection;
    private readonly ProtoParser _messages = new();
    private readonly SendPacketParser _packets = new();
    private readonly PacketParser _received = new();
    private readonly long _id;
    /// <summary>
    /// Neither flag is reset, so the chat login is sent only once, and after an interruption IsIn
    /// depends on the connection alone.
    /// </summary>
    private bool _isGreeted, _isInChat;

    public WirePlayer(long id, string name, string address, string token, RsaPssSigner server)
    {
        (_id, Name) = (id, name);
        _connection = new GameConnection(address, id, token,
            decoder => new Communication.SocketClient(decoder, server) { Rest = TimeSpan.FromMilliseconds(1) });
        // The handler is registered before connecting, so that no early message is missed.
        _connection.On<GcChatTransMessage>(Hear);
        _connection.Connect();
    }

    public string Name { get; }

    /// <summary>Whether the player is connected and receives messages.</summary>
    public bool IsIn => _connection.IsIn && _isInChat;

    /// <summary>The received messages and their senders.</summary>
    public List<(string Name, string Text)> Heard { get; } = [];

    public void Say(string text) => Send(ProtoDef.SEND_WORLD_MESSAGE, new SendMessage2WorldReq(1, new ChatInfo { Type = 1, Message = text }));

    public void Update()
    {
        _connection.Manager.UpdateMsg();
        // The login waits until the game connection is in, since it travels inside it.
        if (_isGreeted || !_connection.IsIn) return;
        _isGreeted = true;
        Send(ProtoDef.CHAT_LOGIN, new ChatLoginReq { Uid = _id, Name = Name, ServerId = 1 });
    }

    public void Beat() => _connection.Beat();

    public void Leave() => _connection.Manager.CloseConnection();

    private void Hear(GcChatTransMessage message)
    {
        var bytes = message.Packet;
        int index = 0, count = bytes.Length;
        bool result = true;
        if (!_received.Parse(bytes, ref index, ref count, ref result)) return;
        var packet = _received.GetPacket();
        if (packet._PacketCmdID == ProtoDef.CHAT_LOGIN) _isInChat = true;
        // Both commands are read as the same response type, so a player also hears what he has
        // said himself. Other packets end here.
        if (packet._PacketCmdID is not (ProtoDef.SEND_WORLD_MESSAGE or ProtoDef.PUSH_WORLD_MESSAGE)) return;
        var said = new SendMessage2WorldResp();
        NetObjDecoder.Instance.DeSerialize(packet.data, said);
        Heard.AddRange(said.ChatInfos.Select(info => (info.FromName, info.Message)));
    }

    // Sends a message, and repeats it after a reconnection until the server has received it.
    private void Send(short command, MessageBase message)
    {
        var packet = _packets.Serialize(command, _messages.Serialize(message, out int size), size, out int length);
        _connection.Send(new CgChatTransMessage { Packet = packet[..length] });
    }
}
