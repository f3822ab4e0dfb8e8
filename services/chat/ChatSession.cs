using System;
using System.IO;
using Google.Protobuf;

namespace Cinderhold.Services.Chat;

/// <summary>One client of the chat, over whatever line its packets come.</summary>
public sealed class ChatSession : IDisposable
{
    private readonly ChatRoom _room;
    private readonly Action<byte[]> _send;

    /// <param name="send">Brings a whole packet to the client; may be called from any thread.</param>
    public ChatSession(ChatRoom room, Action<byte[]> send) => (_room, _send) = (room, send);

    /// <summary>Who it is; null before the login.</summary>
    internal ChatPlayer? Player { get; set; }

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
