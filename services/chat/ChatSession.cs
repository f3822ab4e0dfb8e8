using System;
using System.Collections.Generic;
using System.IO;
using Cinderhold.Services.Account;
using Google.Protobuf;

namespace Cinderhold.Services.Chat;

/// <summary>One client of the chat, over whatever line its packets come.</summary>
public sealed class ChatSession : IPacketHandler
{
    private readonly ChatRoom _room;
    private readonly Action<byte[]> _send;

    /// <summary>A client on a line that knows its player: nobody else may log in over it.</summary>
    /// <param name="send">Brings a whole packet to the client; may be called from any thread.</param>
    public ChatSession(ChatRoom room, Action<byte[]> send, long playerId) =>
        (_room, _send, MayBe) = (room, send, (player, _) => player == playerId);

    /// <summary>A client on a line of its own: it proves who it is by the token that the game server wants, too.</summary>
    public ChatSession(ChatRoom room, Action<byte[]> send, LoginTokens tokens) => (_room, _send, MayBe) = (room, send, tokens.IsOf);

    /// <summary>Whether the client may log in as this player with this token.</summary>
    internal Func<long, string, bool> MayBe { get; }

    /// <summary>The player's id; 0 before the login.</summary>
    internal long Player { get; set; }

    /// <summary>When its last request came, in seconds since 1970.</summary>
    internal long HeardAt { get; set; }

    /// <summary>By channel, the time at which the last page of messages began.</summary>
    internal Dictionary<string, long> OldestGiven { get; } = [];

    /// <summary>Takes one whole request.</summary>
    public void Receive(ReadOnlySpan<byte> request)
    {
        var (command, length) = ChatPackets.Header(request);
        var body = request[ChatPackets.RequestHeader..];
        if (body.Length < length) throw new InvalidDataException($"a chat request of {length} bytes, of which {body.Length} came");
        _room.Handle(this, command, new CodedInputStream(body[..length].ToArray()));
    }

    public void Dispose() => _room.Leave(this);

    internal void Send(byte[] packet) => _send(packet);
}
