using System;
using System.IO;
using System.Net.Http;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;

namespace Cinderhold.Engine;

/// <summary>The HTTP client that all web requests share. It keeps connections open and checks certificates as the system does.</summary>
internal static class WebConnection
{
    public static readonly HttpRequestOptionsKey<float> ConnectTimeout = new("ConnectTimeout");

    public static readonly HttpClient Client = new(new SocketsHttpHandler
    {
        ConnectCallback = Connect,
        MaxConnectionsPerServer = 50,
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(30),
        Proxy = OutsideProxy.Instance,
        UseCookies = false,
    })
    { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>Whether an error, or an inner one, says that the server was not reached in time.</summary>
    public static bool FindTimeout(Exception? exception)
    {
        for (; exception != null; exception = exception.InnerException)
            if (exception is ConnectTimeoutException) return true;
        return false;
    }

    private static async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken cancel)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        float seconds = context.InitialRequestMessage.Options.TryGetValue(ConnectTimeout, out float given) && given > 0 ? given : 15;
        using var late = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        late.CancelAfter(TimeSpan.FromSeconds(seconds));
        try
        {
            await socket.ConnectAsync(context.DnsEndPoint, late.Token);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch (Exception exception)
        {
            socket.Dispose();
            if (exception is OperationCanceledException && !cancel.IsCancellationRequested) throw new ConnectTimeoutException();
            throw;
        }
    }

    private sealed class ConnectTimeoutException : IOException;
}

/// <summary>The response could not be stored.</summary>
internal sealed class WebBodyException(string message) : Exception(message);
