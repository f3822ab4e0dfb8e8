using System;
using System.Collections.Concurrent;
using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;

namespace Cinderhold.Services.Chat;

/// <summary>
/// The chat's server. Clients talk to it by a line of their own, or the game server hands their packets on: see
/// <see cref="ChatSession"/>.
/// </summary>
public sealed class ChatService : IService
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly ConcurrentDictionary<Socket, bool> _lines = new();
    private readonly CancellationTokenSource _ends = new();

    public ChatRoom Room { get; } = new();

    public int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;

    public Task Start(ServiceSettings settings)
    {
        _listener.Start();
        settings.ForGame["chatServer"] = $"127.0.0.1:{Port}";
        _ = Accept();
        return Task.CompletedTask;
    }

    /// <summary>Cuts all lines, as a bad network does. Clients may come back at once.</summary>
    public void CutLines()
    {
        foreach (var line in _lines.Keys) line.Dispose();
    }

    public ValueTask DisposeAsync()
    {
        _ends.Cancel();
        _listener.Dispose();
        CutLines();
        return ValueTask.CompletedTask;
    }

    private async Task Accept()
    {
        try
        {
            while (true) _ = Serve(await _listener.AcceptSocketAsync(_ends.Token));
        }
        catch (Exception e) when (e is OperationCanceledException or SocketException or ObjectDisposedException)
        {
            // The service ends.
        }
    }

    private async Task Serve(Socket line)
    {
        _lines[line] = true;
        line.NoDelay = true;
        // A slow reader holds nobody up: what he does not take is dropped with his line.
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
        });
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
            // He is gone, or sent what is no request: his line ends, and nobody else's.
            if (e is not (IOException or SocketException or ObjectDisposedException)) Console.WriteLine($"chat: {e.Message}");
        }
        finally
        {
            _lines.TryRemove(line, out _);
        }
    }
}
