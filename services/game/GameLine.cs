using System;
using System.Buffers.Binary;
using System.Net.Sockets;
using System.Threading.Tasks;
using Communication;

namespace Cinderhold.Services.Game;

/// <summary>The connection of one game, from the key exchange on.</summary>
internal sealed class GameLine(
    Socket socket, TimeSpan timeForLogin, ServerKey key, GameMessages codes, Action<GameLine, int, Envelope> handle)
    : ClientLine(socket, timeForLogin)
{
    private const int LongestRequest = 1 << 20;

    private readonly FrameReader _frames = new() { Longest = LongestBeforeLogin };
    private AesCrypto? _crypto;
    private byte[] _request = [], _frame = [];
    private GameSession? _session;

    /// <summary>The player's session; null before the login.</summary>
    public GameSession? Session
    {
        get => _session;
        set => (_session, _frames.Longest) = (value, LongestRequest);
    }

    protected override bool IsLoggedIn => Session != null;

    public void Send(GameMessage message, ushort sequence = 0) => Send(new Envelope(message), sequence);

    public void Send(Envelope response, ushort sequence = 0) => Queue(GameFrames.Write(response, sequence));

    protected override async Task Read()
    {
        var piece = new byte[SocketClient.DEFAULT_RECEIVE_SIZE];
        while (await Socket.ReceiveAsync(piece) is > 0 and var count) Read(piece.AsSpan(0, count));
    }

    protected override ReadOnlyMemory<byte> Frame(byte[] response)
    {
        int payload = response.Length + AesCrypto.Overhead, length = sizeof(int) + payload;
        if (_frame.Length < length) _frame = new byte[length];
        BinaryPrimitives.WriteInt32BigEndian(_frame, payload);
        _crypto!.Encrypt(response, _frame.AsSpan(sizeof(int), payload));
        return _frame.AsMemory(0, length);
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
        Socket.Send(ClientCryptoSession.WrapWithLength(ServerKeyExchangePacket.Encode(answer)));
        _crypto = crypto;
    }
}
