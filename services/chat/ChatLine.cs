/*
 * Cuts a client's byte stream into chat requests and passes each one, header and body together, to
 * the connection's ChatSession, until an exception such as the end of the stream ends the loop.
 */
using System;
using System.IO;
using System.Net.Sockets;
using System.Threading.Tasks;
using Cinderhold.Services.Account;

namespace Cinderhold.Services.Chat;

/// <summary>A chat client's own connection.</summary>
internal sealed class ChatLine : ClientLine
{
    private readonly ChatSession _session;

    public ChatLine(Socket socket, TimeSpan timeForLogin, ChatRoom room, LoginTokens tokens) : base(socket, timeForLogin) =>
        _session = new ChatSession(room, Queue, tokens);

    protected override bool IsLoggedIn => _session.Player != 0;

    protected override async Task Read()
    {
        using var session = _session;
        await using var stream = new NetworkStream(Socket);
        var header = new byte[ChatPackets.RequestHeader];
        while (true)
        {
            await stream.ReadExactlyAsync(header);
            int length = ChatPackets.Header(header).Length;
            // This check comes before the buffer is allocated, so a client that has not logged in
            // cannot make the service reserve memory for a long body.
            if (length > LongestBeforeLogin && !IsLoggedIn)
                throw new InvalidDataException($"a chat request of {length} bytes before the login");
            var request = new byte[header.Length + length];
            header.CopyTo(request, 0);
            await stream.ReadExactlyAsync(request.AsMemory(header.Length));
            session.Receive(request);
        }
    }
}
