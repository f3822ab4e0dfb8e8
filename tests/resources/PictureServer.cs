using System;
using System.Collections.Generic;
using System.Net;
using System.Net.Sockets;

namespace Cinderhold.Tests.Resources;

/// <summary>A web server on this machine with one picture at every address but "/gone". It keeps what it was asked.</summary>
internal sealed class PictureServer : IDisposable
{
    private readonly HttpListener _listener = new();

    private readonly Action<string>? _beforeAnswer;

    public PictureServer(byte[] picture, Action<string>? beforeAnswer = null)
    {
        _beforeAnswer = beforeAnswer;
        using (var probe = new TcpListener(IPAddress.Loopback, 0))
        {
            probe.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}";
        }
        _listener.Prefixes.Add(Address + "/");
        _listener.Start();
        _listener.BeginGetContext(Answer, picture);
    }

    public string Address { get; }
    public List<string> Asked { get; } = [];

    public void Dispose() => _listener.Close();

    private void Answer(IAsyncResult asked)
    {
        if (!_listener.IsListening) return;
        var context = _listener.EndGetContext(asked);
        _listener.BeginGetContext(Answer, asked.AsyncState);
        Asked.Add(context.Request.Url!.AbsolutePath);
        _beforeAnswer?.Invoke(context.Request.Url.AbsolutePath);
        if (context.Request.Url.AbsolutePath == "/gone") context.Response.StatusCode = 404;
        else context.Response.OutputStream.Write((byte[])asked.AsyncState!);
        context.Response.Close();
    }
}
