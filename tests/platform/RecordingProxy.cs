using System;
using System.Collections.Concurrent;
using System.IO;
using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using System.Threading.Tasks;

namespace Cinderhold.Tests;

/// <summary>Stands in for the system's proxy. It answers every request itself, and records its address.</summary>
public sealed class RecordingProxy : IDisposable
{
    public const string Answer = "from the proxy";

    private readonly IWebProxy _before = HttpClient.DefaultProxy;
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);

    public RecordingProxy()
    {
        _listener.Start();
        HttpClient.DefaultProxy = new WebProxy($"http://{_listener.LocalEndpoint}");
        _ = Serve();
    }

    public ConcurrentQueue<string> Asked { get; } = [];

    public void Dispose()
    {
        HttpClient.DefaultProxy = _before;
        _listener.Dispose();
    }

    private async Task Serve()
    {
        while (true)
        {
            using var client = await _listener.AcceptTcpClientAsync();
            using var reader = new StreamReader(client.GetStream());
            Asked.Enqueue((await reader.ReadLineAsync())!.Split(' ')[1]);
            while (await reader.ReadLineAsync() is { Length: > 0 })
            {
            }
            await using var writer = new StreamWriter(client.GetStream());
            await writer.WriteAsync($"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: {Answer.Length}\r\n\r\n{Answer}");
        }
    }
}
