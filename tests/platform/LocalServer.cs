using System;
using System.Collections.Generic;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading.Tasks;

namespace Cinderhold.Tests;

/// <summary>A web server on a free local port. It answers as the test specifies, and records the requests.</summary>
public sealed class LocalServer : IDisposable
{
    private readonly HttpListener _listener = new();

    public LocalServer(Func<HttpListenerRequest, string, (int Status, string Body)> answer)
    {
        using (var probe = new TcpListener(IPAddress.Loopback, 0))
        {
            probe.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}";
        }
        _listener.Prefixes.Add(Address + "/");
        _listener.Start();
        Task.Run(async () =>
        {
            while (_listener.IsListening)
            {
                HttpListenerContext context;
                try
                {
                    context = await _listener.GetContextAsync();
                }
                catch (Exception)
                {
                    return; // closed
                }
                using var reader = new System.IO.StreamReader(context.Request.InputStream);
                string body = reader.ReadToEnd();
                lock (Asked) Asked.Add($"{context.Request.Url!.AbsolutePath} {WebUtility.UrlDecode(body)}");
                var (status, text) = answer(context.Request, body);
                context.Response.StatusCode = status;
                byte[] bytes = Encoding.UTF8.GetBytes(text);
                context.Response.ContentLength64 = bytes.Length;
                await context.Response.OutputStream.WriteAsync(bytes);
                context.Response.Close();
            }
        });
    }

    public string Address { get; }
    public List<string> Asked { get; } = [];

    public void Dispose() => _listener.Close();
}
