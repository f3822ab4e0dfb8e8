using System;
using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Cinderhold;

/// <summary>
/// The client's part of the key exchange and the encryption of a connection. The first received frame must be the server's signed
/// key; all later ones are encrypted.
/// </summary>
public sealed class ClientCryptoSession(IDhKeyHolder keyHolder, ISigner signer) : ICryptoSession, IDisposable
{
    private const int LengthSize = sizeof(int);

    private ICrypto? _crypto;
    private Action? _established;

    public bool IsEstablished => _crypto != null;

    /// <summary>Calls back when the key exchange is complete, or at once if it already is.</summary>
    public void WatchEstablished(Action callback)
    {
        if (IsEstablished) callback();
        else _established += callback;
    }

    /// <summary>Creates the first frame of the connection, which contains the client's public key.</summary>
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
    /// Encrypts a message into a frame and returns the frame's length. The array is reused, since an array for each of thousands of
    /// messages per second would burden the garbage collector.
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

    /// <summary>
    /// Decrypts a frame into an array that is reused, and returns the length of the message; -1 if the frame was the server's key.
    /// </summary>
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
