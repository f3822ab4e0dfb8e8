using System;
using System.Net.Sockets;
using System.Threading;
using Cinderhold;
using Cinderhold.Engine;

namespace Communication;

/// <summary>
/// A connection from the key exchange to its end. One thread reads; a second one writes as soon as the keys are exchanged.
/// </summary>
internal sealed class SocketConnection(SocketClient client, Socket socket)
{
    // The longest wait for a thread to end. Scripts decode messages on the reading thread, and a script that hangs must not block
    // the game.
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(5);

    private readonly CancellationTokenSource _stop = new();
    private readonly Lock _starting = new();
    private readonly FrameReader _frames = new();
    private ClientCryptoSession? _session;
    private Thread? _receiving, _sending;
    private byte[] _message = [], _frame = [];

    public static bool LogsTraffic => !PlatformManager.IsExtrant || MacroDefinition.DEBUG;

    public Socket Socket => socket;

    public void Begin(ISigner signer)
    {
        _session = new ClientCryptoSession(EcdhKeyHolder.Generate(), signer);
        _session.WatchEstablished(OnEstablished);
        var frame = _session.CreateKeyExchangePacket();
        Log.Warning("[crypto]:sendKeyExchangePacket");
        socket.Send(frame);
        Start(ref _receiving, Receive, "Game connection, reading");
    }

    /// <summary>Closes the connection. Waits for both threads to end, so that they report nothing afterwards.</summary>
    public void Stop()
    {
        lock (_starting) _stop.Cancel();
        try
        {
            socket.Shutdown(SocketShutdown.Both); // wakes up a thread that waits for data
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            Log.Warning("SocketClient Shutdown error " + error.Message);
        }
        bool haveEnded = HasEnded(_receiving) & HasEnded(_sending);
        try
        {
            socket.Close();
        }
        catch (SocketException error)
        {
            Log.Warning("SocketClient Close error " + error.Message);
        }
        if (haveEnded) _session?.Dispose();
    }

    private static bool HasEnded(Thread? thread) => thread == null || thread.Join(_patience);

    private void Start(ref Thread? thread, Action loop, string name)
    {
        lock (_starting)
        {
            if (_stop.IsCancellationRequested) return;
            thread = new Thread(() => loop()) { IsBackground = true, Name = name };
            thread.Start();
        }
    }

    private void Pause()
    {
        if (_stop.Token.WaitHandle.WaitOne(client.Rest)) _stop.Token.ThrowIfCancellationRequested();
    }

    private void OnEstablished()
    {
        Log.Warning("[crypto]:exchangePacketSuccess");
        _frames.Longest = FrameReader.LongestFrame;
        if (client.Established(this)) Start(ref _sending, Send, "Game connection, writing");
    }

    private void Receive()
    {
        var bytes = new byte[SocketClient.DEFAULT_RECEIVE_SIZE];
        try
        {
            while (true)
            {
                int count = socket.Receive(bytes);
                _stop.Token.ThrowIfCancellationRequested();
                if (count == 0)
                {
                    if (client.State == NetState.NetConnected) client.Failed(this, "RecvThreadLoop recSize < 0 , the remote socket is close...");
                    return;
                }
                ReadFrames(bytes.AsSpan(0, count));
                Pause();
            }
        }
        catch (Exception error)
        {
            client.Failed(this, "RecvThreadLoop " + error.Message);
        }
    }

    private void ReadFrames(ReadOnlySpan<byte> piece)
    {
        _frames.Add(piece);
        while (HasFrame(out var payload))
        {
            try
            {
                int length = _session!.Open(payload, ref _message);
                // The frame completed the key exchange; the rest of the buffer is read with the next data.
                if (length < 0) break;
                client.Received(client.Decoder.Decode(_message, 0, length), length);
            }
            catch (ObjectDisposedException)
            {
                // A soft restart has ended the scripts that declare the message, and is about to close the connection.
            }
            catch (Exception error)
            {
                Report(error);
            }
        }
        _frames.EndPiece();
        if (_message.Length > SocketClient.DEFAULT_RECEIVE_SIZE) _message = [];
    }

    private bool HasFrame(out ReadOnlySpan<byte> payload)
    {
        try
        {
            return _frames.TryRead(out payload);
        }
        catch (Exception error)
        {
            // After a broken length the start of the next frame is unknown, so the thread ends.
            Report(error);
            throw;
        }
    }

    private void Report(Exception error)
    {
        string text = "DecodeMsg error:" + error.Message;
        Log.Error(text);
        client.Failed(this, text, isOver: false);
        OutputLogger.Error(error.Message, OutputLogger.LoggingTarget.Runtime, OutputLogger.LogLevel.Error);
    }

    private void Send()
    {
        while (true)
        {
            try
            {
                if (!socket.Connected)
                {
                    client.Failed(this, "SendThreadLoop socket != _socketClient || !socket.Connected");
                    return;
                }
                if (client.NextRequest() is { } request)
                {
                    int length = _session!.Seal(request.GetData(), ref _frame);
                    socket.Send(_frame, length, SocketFlags.None);
                    if (LogsTraffic) D.warn("request message = {0} length = {1}", request.GetMessageSignature(), length);
                }
                Pause();
            }
            catch (Exception error)
            {
                client.Failed(this, "SendThreadLoop:" + error.Message);
                if (_stop.IsCancellationRequested) return;
            }
        }
    }
}
