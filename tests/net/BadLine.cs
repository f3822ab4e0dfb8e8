using System;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;

namespace Cinderhold.Tests.Net;

/// <summary>
/// A very bad connection between a client and a server: it splits, merges and delays the data, flips bits and breaks off. Each new
/// connection works at first, so that the client can log in.
/// </summary>
internal sealed class BadLine : IAsyncDisposable
{
    /// <summary>The number of bytes that pass undamaged: enough to send lost messages again.</summary>
    private const int GoodAtFirst = 20000;

    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly IPEndPoint _server;
    private readonly Random _random;
    private readonly CancellationTokenSource _ends = new();
    private int _connections, _bad, _cuts, _flips;

    public BadLine(string server, int seed)
    {
        _server = IPEndPoint.Parse(server);
        _random = new Random(seed);
        _listener.Start();
        _ = Accept();
    }

    public string Address => _listener.LocalEndpoint.ToString()!;
    public int Connections => _connections;
    public int Cuts => _cuts;
    public int Flips => _flips;

    public ValueTask DisposeAsync()
    {
        _ends.Cancel();
        _listener.Dispose();
        return ValueTask.CompletedTask;
    }

    private async Task Accept()
    {
        try
        {
            while (true)
            {
                var client = await _listener.AcceptSocketAsync(_ends.Token);
                var server = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
                client.NoDelay = true;
                await server.ConnectAsync(_server, _ends.Token);
                Interlocked.Increment(ref _connections);
                _ = Carry(client, server, Next(GoodAtFirst, 2 * GoodAtFirst));
                _ = Carry(server, client, Next(GoodAtFirst, 2 * GoodAtFirst));
            }
        }
        catch (Exception error) when (error is OperationCanceledException or SocketException or ObjectDisposedException)
        {
            // The test is over.
        }
    }

    private async Task Carry(Socket from, Socket to, int good)
    {
        var bytes = new byte[20000];
        try
        {
            for (int total = 0, count; (count = await from.ReceiveAsync(bytes.AsMemory(0, Next(1, bytes.Length)), _ends.Token)) > 0; total += count)
            {
                // Data that arrives during the delay is merged with the next piece.
                if (Next(0, 4) == 0) await Task.Delay(Next(1, 6), _ends.Token);
                bool isBad = total > good, isCut = isBad && Interlocked.Increment(ref _bad) % 3 == 0;
                if (isCut)
                {
                    Interlocked.Increment(ref _cuts);
                    count = Next(0, count);
                }
                else if (isBad)
                {
                    Interlocked.Increment(ref _flips);
                    bytes[Next(0, count)] ^= (byte)(1 << Next(0, 8));
                }
                for (int sent = 0; sent < count;) sent += await to.SendAsync(bytes.AsMemory(sent, Math.Min(Next(1, 3000), count - sent)), _ends.Token);
                if (isCut) break;
            }
        }
        catch (Exception error) when (error is OperationCanceledException or SocketException or ObjectDisposedException)
        {
            // The other side is gone.
        }
        from.Dispose();
        to.Dispose();
    }

    private int Next(int from, int to)
    {
        lock (_random) return _random.Next(from, to);
    }
}
