/*
 * Relays TCP connections from a loopback port to a server, so that they can be broken at will.
 * Accept takes clients in a loop and gives each to Carry, which connects to the server and copies
 * bytes both ways until one direction ends. Setting IsCut closes the sockets in _ends, and while
 * it holds, new clients are dropped. Once it is cleared, clients have to connect again, as closed
 * connections are not revived.
 */
using System;
using System.Collections.Concurrent;
using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Threading.Tasks;

namespace Cinderhold.Scenes;

/// <summary>A connection to a server that can be interrupted and restored.</summary>
internal sealed class CuttableLine : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly ConcurrentDictionary<TcpClient, bool> _ends = new();
    private readonly IPEndPoint _server;
    private volatile bool _isCut;

    public CuttableLine(string server)
    {
        _server = IPEndPoint.Parse(server);
        _listener.Start();
        _ = Accept();
    }

    public string Address => _listener.LocalEndpoint.ToString()!;

    public bool IsCut
    {
        get => _isCut;
        set
        {
            // The flag is set before the sockets are closed, and Carry registers its sockets
            // before it reads the flag. So a client that arrives during a cut is either closed
            // here or turned away there.
            _isCut = value;
            if (value) HangUp();
        }
    }

    public void Dispose()
    {
        _listener.Dispose();
        HangUp();
    }

    private void HangUp()
    {
        foreach (var end in _ends.Keys) end.Dispose();
    }

    private async Task Accept()
    {
        try
        {
            while (true) _ = Carry(await _listener.AcceptTcpClientAsync());
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // The scene has ended.
        }
    }

    private async Task Carry(TcpClient client)
    {
        using var server = new TcpClient { NoDelay = true };
        using (client)
        {
            (_ends[client], _ends[server]) = (true, true);
            try
            {
                if (_isCut) return;
                await server.ConnectAsync(_server);
                await Task.WhenAny(Copy(client, server), Copy(server, client)); // if one direction ends, the other is closed too
            }
            catch (Exception e) when (IsCutting(e))
            {
            }
            finally
            {
                _ends.TryRemove(client, out _);
                _ends.TryRemove(server, out _);
            }
        }
    }

    private static async Task Copy(TcpClient from, TcpClient to)
    {
        try
        {
            await from.GetStream().CopyToAsync(to.GetStream());
        }
        catch (Exception e) when (IsCutting(e))
        {
        }
    }

    /// <summary>
    /// InvalidOperationException is included because GetStream throws it on a client that is not
    /// connected.
    /// </summary>
    private static bool IsCutting(Exception e) => e is IOException or SocketException or ObjectDisposedException or InvalidOperationException;
}
