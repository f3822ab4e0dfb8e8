using System;
using System.IO;
using Cinderhold.Services.Game;
using Google.Protobuf;

namespace Cinderhold.Services.Chat;

/// <summary>One client of the chat, over whatever line its packets come.</summary>
public sealed class ChatSession : IPacketHandler
{
    private readonly ChatRoom _room;
    private readonly Action<byte[]> _send;
    private readonly long _playerId;

    /// <param name="send">Brings a whole packet to the client; may be called from any thread.</param>
    /// <param name="playerId">Who it is, where the line knows him: nobody else may log in over it.</param>
    public ChatSession(ChatRoom room, Action<byte[]> send, long playerId = 0) => (_room, _send, _playerId) = (room, send, playerId);

    /// <summary>Who it is; null before the login.</summary>
    internal ChatPlayer? Player { get; set; }

    internal bool MayBe(long playerId) => _playerId == 0 || _playerId == playerId;

    /// <summary>Takes one whole request.</summary>
    public void Receive(ReadOnlySpan<byte> request)
    {
        var (command, length) = ChatPackets.Header(request);
        if (request.Length < ChatPackets.RequestHeader + length) throw new InvalidDataException($"a chat request of {length} bytes, of which {request.Length - ChatPackets.RequestHeader} came");
        _room.Handle(this, command, new CodedInputStream(request.Slice(ChatPackets.RequestHeader, length).ToArray()));
    }

    public void Dispose() => _room.Leave(this);

    internal void Send(byte[] packet) => _send(packet);
}
