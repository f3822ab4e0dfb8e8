using System;
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;

namespace Cinderhold.Services;

/// <summary>Base class of servers with lasting TCP connections, on a free port of this machine.</summary>
public abstract class SocketService : IService
{
    private readonly CancellationTokenSource _ends = new();
    private readonly ConcurrentDictionary<ClientLine, bool> _lines = new();
    private TcpListener? _listener;

    public int Port => ((IPEndPoint)_listener!.LocalEndpoint).Port;
    public string Address => $"127.0.0.1:{Port}";

    /// <inheritdoc cref="ServiceSettings.TimeForLogin"/>
    protected TimeSpan TimeForLogin { get; private set; }

    /// <summary>Cancelled when the service ends.</summary>
    protected CancellationToken Ends => _ends.Token;

    public virtual Task Start(ServiceSettings settings)
    {
        TimeForLogin = settings.TimeForLogin;
        _listener = new TcpListener(IPAddress.Loopback, settings.Ports.For(this));
        _listener.Start();
        settings.Ports.Note(this, Port);
        _ = Accept();
        return Task.CompletedTask;
    }

    /// <summary>Closes all connections, as a bad network does. Clients may reconnect at once.</summary>
    public void CutLines()
    {
        foreach (var line in _lines.Keys) line.Dispose();
    }

    public ValueTask DisposeAsync()
    {
        _ends.Cancel();
        _listener?.Dispose();
        CutLines();
        GC.SuppressFinalize(this);
        return ValueTask.CompletedTask;
    }

    /// <summary>Serves one client until its connection ends.</summary>
    protected abstract Task Serve(Socket socket);

    private protected async Task Serve(ClientLine line)
    {
        _lines[line] = true;
        await line.Serve();
        _lines.TryRemove(line, out _);
    }

    private async Task Accept()
    {
        while (!Ends.IsCancellationRequested)
        {
            try
            {
                _ = Serve(await _listener!.AcceptSocketAsync(Ends));
            }
            catch (SocketException error) when (!Ends.IsCancellationRequested)
            {
                // A client that gives up while it connects must not close the service to all others.
                Console.Error.WriteLine($"{GetType().Name}: a connection failed: {error.Message}");
                await Task.Delay(100).ConfigureAwait(false);
            }
            catch (Exception error) when (error is OperationCanceledException or SocketException or ObjectDisposedException)
            {
                return;
            }
        }
    }
}
