using System;
using System.Security.Cryptography;
using System.Threading;

namespace Cinderhold;

/// <summary>
/// Encrypts with AES-GCM. The result consists of the initialization vector, the encrypted bytes and the authentication tag.
/// </summary>
public sealed class AesCrypto : ICrypto, IDisposable
{
    public const int AesIvSize = 12, GcmTagSize = 16, Overhead = AesIvSize + GcmTagSize;
    public const string Cipher = "AES/GCM/NoPadding";

    private const int VectorsAtOnce = 256;

    // Each direction has a cipher of its own, so that the reading and the writing thread never wait for each other.
    private readonly AesGcm _sealing, _opening;
    private readonly Lock _sealingLock = new(), _openingLock = new();

    // Random vectors are generated in advance, since requesting 12 random bytes takes as long as encrypting a small message.
    private readonly byte[] _vectors = new byte[VectorsAtOnce * AesIvSize];
    private int _usedVectors = VectorsAtOnce;

    public AesCrypto(byte[] key) => (_sealing, _opening) = (new AesGcm(key, GcmTagSize), new AesGcm(key, GcmTagSize));

    public byte[] Encrypt(byte[] data)
    {
        var payload = new byte[data.Length + Overhead];
        Encrypt(data, payload);
        return payload;
    }

    public byte[] Decrypt(byte[] data)
    {
        var plain = new byte[PlainLength(data.Length)];
        Decrypt(data, plain);
        return plain;
    }

    public void Encrypt(ReadOnlySpan<byte> data, Span<byte> payload)
    {
        lock (_sealingLock)
        {
            if (_usedVectors == VectorsAtOnce)
            {
                RandomNumberGenerator.Fill(_vectors);
                _usedVectors = 0;
            }
            var vector = _vectors.AsSpan(_usedVectors++ * AesIvSize, AesIvSize);
            vector.CopyTo(payload);
            _sealing.Encrypt(vector, data, payload.Slice(AesIvSize, data.Length), payload.Slice(AesIvSize + data.Length, GcmTagSize));
        }
    }

    public void Decrypt(ReadOnlySpan<byte> payload, Span<byte> data)
    {
        int length = PlainLength(payload.Length);
        lock (_openingLock) _opening.Decrypt(payload[..AesIvSize], payload.Slice(AesIvSize, length), payload[(AesIvSize + length)..], data[..length]);
    }

    public void Dispose()
    {
        lock (_sealingLock) _sealing.Dispose();
        lock (_openingLock) _opening.Dispose();
    }

    /// <summary>Returns the length of the decrypted message for the length of an encrypted one.</summary>
    public static int PlainLength(int payloadLength) =>
        payloadLength >= Overhead ? payloadLength - Overhead
            : throw new CryptographicException($"expected a sealed message of {Overhead} bytes or more, got {payloadLength}");
}
