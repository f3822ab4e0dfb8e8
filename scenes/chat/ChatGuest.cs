/*
 * Lets a scene speak in a chat room as a player who has only a session and no window. Requests are
 * packed into bytes and handed to the session, whose packets come back through a callback into one
 * list. Send and Ask search that list as soon as the session has taken the request, so they count
 * on an answer that arrives during the call. The constructor logs in on the same path, so a
 * refused login throws there.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Ashgrove.Protocol.Structure;
using Cinderhold.Services.Chat;
using GameBase;

namespace Cinderhold.Scenes;

/// <summary>A simulated player without a game. It sends given messages to a chat room and stores the answers.</summary>
public sealed class ChatGuest
{
    private readonly ChatSession _session;

    public ChatGuest(ChatRoom room, long id)
    {
        Id = id;
        // Heard already exists here, since property initializers run before the constructor's
        // body.
        _session = new ChatSession(room, packet => Heard.Add(Unpack(packet)), id);
        Login = Ask<ChatLoginResq>(ProtoDef.CHAT_LOGIN, new ChatLoginReq { Uid = id });
    }

    public long Id { get; }
    public ChatLoginResq Login { get; }
    public List<Packet> Heard { get; } = [];

    /// <summary>The world messages received since the login.</summary>
    public List<ChatInfo> WorldMessages =>
    [
        .. Heard.Where(packet => packet is { _Status: 0, _PacketCmdID: ProtoDef.SEND_WORLD_MESSAGE or ProtoDef.PUSH_WORLD_MESSAGE })
            .SelectMany(packet => Read<SendMessage2WorldResp>(packet).ChatInfos),
    ];

    public static byte[] Pack(short command, ChatMessage request)
    {
        byte[] body = new ProtoParser().Serialize(request, out int size);
        return new SendPacketParser().Serialize(command, body, size, out int length)[..length];
    }

    public static Packet Unpack(byte[] bytes)
    {
        // The bytes must hold a whole packet. A partial one makes Parse return false and ends in
        // the exception.
        var parser = new PacketParser();
        int index = 0, count = bytes.Length;
        bool isGood = true;
        return parser.Parse(bytes, ref index, ref count,
            ref isGood) ? parser.GetPacket() : throw new ArgumentException("expected a whole packet");
    }

    public static T Read<T>(Packet packet) where T : ChatMessage, new()
    {
        var message = new T();
        new NetObjDecoder().DeSerialize(packet.data, message);
        return message;
    }

    public void Leave() => _session.Dispose();

    /// <returns>The status of the answer; 0 if there is none yet.</returns>
    public ChatStatus Send(short command, ChatMessage request)
    {
        // Heard also keeps older answers. Skipping them prevents an earlier answer to the same
        // command from being taken for this one.
        int before = Heard.Count;
        _session.Receive(Pack(command, request));
        return (ChatStatus)Heard.Skip(before).FirstOrDefault(packet => packet._PacketCmdID == command)._Status;
    }

    /// <summary>
    /// A status other than 0 throws; otherwise the body is read from the newest packet with this
    /// command.
    /// </summary>
    public T Ask<T>(short command, ChatMessage request) where T : ChatMessage, new() => Send(command, request) is not 0 and var status
        ? throw new InvalidOperationException($"request {command} was refused: {status}")
        : Read<T>(Heard.Last(packet => packet._PacketCmdID == command));

    public ChatStatus Say(string text, string source = "en&-1&0&0&0") =>
        Send(ProtoDef.SEND_WORLD_MESSAGE, new SendMessage2WorldReq(1, new ChatInfo { Message = text, Source = source }));

    public ChatStatus SayTo(long player, string text) =>
        Send(ProtoDef.SEND_PERSONAL, new SendMessage2PlayerReq(player, new ChatInfo { Message = text }));
}
