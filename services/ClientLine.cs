using System;
using System.IO;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Channels;
using System.Threading.Tasks;

namespace Cinderhold.Services;

/// <summary>
/// The connection of one client. Invalid data closes only this connection. Without a login it allows only short requests, and is
/// closed after a few seconds.
/// </summary>
internal abstract class ClientLine(Socket socket, TimeSpan timeForLogin) : IDisposable
{
    /// <summary>The maximum length in bytes of a request before the login.</summary>
    protected const int LongestBeforeLogin = 4096;

    private const int MostWaiting = 4096;

    // The room and the sessions hold their locks while they send, so a packet is only queued: a client that does not read delays
    // nobody else.
    private readonly Channel<byte[]> _packets =
        Channel.CreateBounded<byte[]>(new BoundedChannelOptions(MostWaiting) { SingleReader = true });

    protected Socket Socket => socket;

    protected abstract bool IsLoggedIn { get; }

    public async Task Serve()
    {
        socket.NoDelay = true;
        var writing = Write();
        await using var deadline = new Timer(_ =>
        {
            if (!IsLoggedIn) Dispose();
        }, null, timeForLogin, Timeout.InfiniteTimeSpan);
        try
        {
            await Read();
        }
        catch (Exception error) when (error is EndOfStreamException or SocketException or ObjectDisposedException
            or IOException { InnerException: SocketException or ObjectDisposedException })
        {
            // The client has disconnected, or this side has closed the connection.
        }
        catch (Exception error)
        {
            Console.WriteLine($"{GetType().Name}: a connection ends: {error.Message}");
        }
        Dispose();
        await writing;
    }

    public void Dispose()
    {
        _packets.Writer.TryComplete();
        socket.Dispose();
    }

    /// <summary>Reads and handles the client's requests until the connection ends.</summary>
    protected abstract Task Read();

    /// <summary>Queues a packet, from any thread. A client that falls too far behind is disconnected, and catches up later.</summary>
    protected void Queue(byte[] packet)
    {
        if (!_packets.Writer.TryWrite(packet)) Dispose();
    }

    /// <summary>Returns the bytes that are sent for a packet. They are used until the next call.</summary>
    protected virtual ReadOnlyMemory<byte> Frame(byte[] packet) => packet;

    private async Task Write()
    {
        try
        {
            await foreach (var packet in _packets.Reader.ReadAllAsync())
                for (var rest = Frame(packet); rest.Length > 0;) rest = rest[await socket.SendAsync(rest)..];
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The method Serve notices the closed socket and ends.
        }
        Dispose();
    }
}
