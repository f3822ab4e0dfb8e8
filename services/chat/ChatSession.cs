using System;
using System.Collections.Generic;
using System.IO;
using Cinderhold.Services.Account;
using Cinderhold.Services.Game;
using Google.Protobuf;

namespace Cinderhold.Services.Chat;

/// <summary>The session of a chat client, for any kind of connection.</summary>
public sealed class ChatSession : IPacketHandler
{
    private readonly ChatRoom _room;
    private readonly Action<byte[]> _send;

    /// <summary>Creates a session for a connection whose player is known. No other player can log in through it.</summary>
    /// <param name="send">Sends a complete packet to the client. It may be called from any thread.</param>
    public ChatSession(ChatRoom room, Action<byte[]> send, long playerId)
    {
        _room = room;
        _send = send;
        Owner = playerId;
        MayBe = (player, _) => player == playerId;
    }

    /// <summary>
    /// Creates a session for a connection of the client's own. The client proves its identity with the token for the game server.
    /// </summary>
    public ChatSession(ChatRoom room, Action<byte[]> send, LoginTokens tokens)
    {
        _room = room;
        _send = send;
        MayBe = tokens.IsOf;
    }

    /// <summary>Whether the client may log in as this player with this token.</summary>
    internal Func<long, string, bool> MayBe { get; }

    /// <summary>The player who is known from the connection; 0 if he has to prove his identity.</summary>
    internal long Owner { get; }

    /// <summary>The player's id; 0 before the login.</summary>
    internal long Player { get; set; }

    /// <summary>The time of the last request, in seconds since 1970.</summary>
    internal long HeardAt { get; set; }

    /// <summary>For each channel, the time of the oldest message that was sent to the client.</summary>
    internal Dictionary<string, long> OldestGiven { get; } = [];

    /// <summary>Handles a complete request.</summary>
    public void Receive(ReadOnlySpan<byte> request, RepeatedPacket? repeated = null)
    {
        var (command, length) = ChatPackets.Header(request);
        var body = request[ChatPackets.RequestHeader..];
        if (body.Length < length) throw new InvalidDataException($"a chat request of {length} bytes, of which {body.Length} came");
        _room.Handle(this, command, new CodedInputStream(body[..length].ToArray()), repeated);
    }

    public void Dispose() => _room.Leave(this);

    internal void Send(byte[] packet) => _send(packet);
}
