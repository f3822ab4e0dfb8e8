using System;
using System.Buffers.Binary;
using System.IO;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Threading.Channels;
using System.Threading.Tasks;
using Communication;

namespace Cinderhold.Services.Game;

/// <summary>The connection of one client, from the key exchange on. Invalid data closes only this connection.</summary>
internal sealed class GameLine(Socket socket, ServerKey key, GameMessages codes, Action<GameLine, int, Envelope> handle) : IDisposable
{
    /// <summary>The maximum lengths in bytes of a request, and of the responses that wait to be sent.</summary>
    private const int LongestRequest = 1 << 20, MostWaiting = 4096;

    private readonly FrameReader _frames = new();
    private readonly Channel<byte[]> _responses = Channel.CreateBounded<byte[]>(new BoundedChannelOptions(MostWaiting) { SingleReader = true });
    private AesCrypto? _crypto;
    private byte[] _request = [];

    /// <summary>The player's session; null before the login.</summary>
    public GameSession? Session { get; set; }

    public async Task Serve()
    {
        var piece = new byte[SocketClient.DEFAULT_RECEIVE_SIZE];
        var writing = Write();
        try
        {
            while (await socket.ReceiveAsync(piece) is > 0 and var count) Read(piece.AsSpan(0, count));
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The player has disconnected, or has logged in on another connection.
        }
        catch (Exception error)
        {
            Console.WriteLine($"game: a line ends: {error.Message}");
        }
        Dispose();
        await writing;
    }

    /// <summary>Queues a message, from any thread. A client that falls too far behind is disconnected, and catches up later.</summary>
    public void Send(GameMessage message, ushort sequence = 0) => Send(new Envelope(message), sequence);

    public void Send(Envelope response, ushort sequence = 0)
    {
        if (!_responses.Writer.TryWrite(GameFrames.Write(response, sequence))) Dispose();
    }

    public void Dispose()
    {
        _responses.Writer.TryComplete();
        socket.Dispose();
    }

    private void Read(ReadOnlySpan<byte> piece)
    {
        _frames.Add(piece);
        while (_frames.TryRead(out var payload))
        {
            if (_crypto == null)
            {
                ExchangeKeys(payload.ToArray());
                continue;
            }
            int length = AesCrypto.PlainLength(payload.Length);
            if (_request.Length < length) _request = new byte[length];
            _crypto.Decrypt(payload, _request);
            var (orderId, message) = GameFrames.Read(codes, _request, length);
            handle(this, orderId, message);
        }
        _frames.EndPiece();
    }

    private void ExchangeKeys(byte[] payload)
    {
        using var keys = EcdhKeyHolder.Generate();
        var crypto = new AesCrypto(keys.DeriveSharedSecret(ClientKeyExchangePacket.Decode(payload).PublicKey));
        var ours = keys.GetEncodedPublicKey();
        var answer = new ServerKeyExchangePacket { PublicKey = ours, Signature = key.Sign(ours) };
        // This frame is not queued: nothing else is sent before the keys are exchanged.
        socket.Send(ClientCryptoSession.WrapWithLength(ServerKeyExchangePacket.Encode(answer)));
        _frames.Longest = LongestRequest;
        _crypto = crypto;
    }

    private async Task Write()
    {
        var frame = Array.Empty<byte>();
        try
        {
            await foreach (var response in _responses.Reader.ReadAllAsync())
            {
                int payload = response.Length + AesCrypto.Overhead, length = sizeof(int) + payload;
                if (frame.Length < length) frame = new byte[length];
                BinaryPrimitives.WriteInt32BigEndian(frame, payload);
                _crypto!.Encrypt(response, frame.AsSpan(sizeof(int), payload));
                for (int sent = 0; sent < length;) sent += await socket.SendAsync(frame.AsMemory(sent, length - sent));
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The method Serve notices the closed socket and ends.
        }
        Dispose();
    }
}
