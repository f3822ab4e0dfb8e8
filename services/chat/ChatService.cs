using System;
using System.IO;
using System.Net.Sockets;
using System.Threading.Tasks;
using Cinderhold.Services.Account;

namespace Cinderhold.Services.Chat;

/// <summary>
/// The chat server. Clients have a connection of their own, or the game server forwards their packets: see
/// <see cref="ChatSession"/>.
/// </summary>
public sealed class ChatService(ChatRoom room, LoginTokens tokens) : SocketService
{
    public ChatRoom Room => room;

    public override Task Start(ServiceSettings settings)
    {
        var started = base.Start(settings);
        settings.ForGame["chatServer"] = Address;
        return started;
    }

    protected override async Task Serve(Socket line)
    {
        Keep(line);
        line.NoDelay = true;
        // A client that stops reading can block the room only once for this time; then its connection is closed.
        line.SendTimeout = 2000;
        using var session = new ChatSession(Room, packet =>
        {
            try
            {
                lock (line) line.Send(packet);
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException)
            {
                line.Dispose();
            }
        }, tokens);
        try
        {
            await using var stream = new NetworkStream(line, ownsSocket: true);
            var header = new byte[ChatPackets.RequestHeader];
            while (true)
            {
                await stream.ReadExactlyAsync(header);
                var request = new byte[header.Length + ChatPackets.Header(header).Length];
                header.CopyTo(request, 0);
                await stream.ReadExactlyAsync(request.AsMemory(header.Length));
                session.Receive(request);
            }
        }
        catch (Exception e)
        {
            // The client has disconnected or sent invalid data. Only its own connection is closed.
            if (e is not (IOException or SocketException or ObjectDisposedException)) Console.WriteLine($"chat: {e.Message}");
        }
        finally
        {
            Forget(line);
        }
    }
}
