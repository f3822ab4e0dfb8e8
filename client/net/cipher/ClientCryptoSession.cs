using System;
using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Cinderhold;

/// <summary>
/// The client's side of one connection's keys. The first frame that comes in must be the server's signed key; from then
/// on everything is sealed.
/// </summary>
public sealed class ClientCryptoSession(IDhKeyHolder keyHolder, ISigner signer) : ICryptoSession, IDisposable
{
    private const int LengthSize = sizeof(int);

    private ICrypto? _crypto;
    private Action? _established;

    public bool IsEstablished => _crypto != null;

    /// <summary>Calls at once, or when both sides have the key.</summary>
    public void WatchEstablished(Action callback)
    {
        if (IsEstablished) callback();
        else _established += callback;
    }

    /// <summary>The first frame of the connection, ready to be written.</summary>
    public byte[] CreateKeyExchangePacket() =>
        WrapWithLength(ClientKeyExchangePacket.Encode(new ClientKeyExchangePacket { PublicKey = keyHolder.GetEncodedPublicKey() }));

    public byte[] SendInterceptor(byte[] data)
    {
        byte[] frame = [];
        Seal(data, ref frame);
        return frame;
    }

    public byte[]? ReceiveInterceptor(byte[] data)
    {
        byte[] message = [];
        return Open(data, ref message) < 0 ? null : message;
    }

    /// <summary>
    /// Writes the frame of one message to an array that serves again and again, and tells its length. Both directions
    /// carry up to thousands of messages a second, which would otherwise leave an array each.
    /// </summary>
    public int Seal(ReadOnlySpan<byte> data, ref byte[] frame)
    {
        if (_crypto == null) throw new InvalidOperationException("Crypto is null");
        int payload = data.Length + AesCrypto.Overhead;
        if (frame.Length < LengthSize + payload) frame = new byte[LengthSize + payload];
        BinaryPrimitives.WriteInt32BigEndian(frame, payload);
        _crypto.Encrypt(data, frame.AsSpan(LengthSize, payload));
        return LengthSize + payload;
    }

    /// <summary>The length of the message in a frame, which goes to an array that serves again; -1 when the frame was the server's key.</summary>
    public int Open(ReadOnlySpan<byte> payload, ref byte[] data)
    {
        if (_crypto == null)
        {
            TakeServerKey(payload.ToArray());
            return -1;
        }
        int length = AesCrypto.PlainLength(payload.Length);
        if (data.Length < length) data = GC.AllocateUninitializedArray<byte>(length);
        _crypto.Decrypt(payload, data);
        return length;
    }

    public static byte[] WrapWithLength(byte[] data)
    {
        var frame = new byte[LengthSize + data.Length];
        BinaryPrimitives.WriteInt32BigEndian(frame, data.Length);
        data.CopyTo(frame, LengthSize);
        return frame;
    }

    public void Dispose()
    {
        (_crypto as IDisposable)?.Dispose();
        (keyHolder as IDisposable)?.Dispose();
    }

    private void TakeServerKey(byte[] payload)
    {
        var packet = ServerKeyExchangePacket.Decode(payload);
        if (packet.Signature == null || !signer.Verify(packet.PublicKey, packet.Signature))
            throw new CryptographicException("the server's key does not bear the server's signature");
        _crypto = new AesCrypto(keyHolder.DeriveSharedSecret(packet.PublicKey));
        _established?.Invoke();
    }
}
