using System;
using System.Numerics;
using System.Security.Cryptography;

namespace Cinderhold;

/// <summary>Encodes and decodes points of the curve secp256k1: a byte 02 or 03 with X, or a byte 04 with X and Y.</summary>
internal static class EcPoint
{
    private const int Size = EcdhKeyHolder.KeySizeInBytes;

    // The prime p of the curve y² = x³ + 7 (mod p).
    private static readonly BigInteger _prime = BigInteger.Pow(2, 256) - BigInteger.Pow(2, 32) - 977;

    public static byte[] Encode(ECPoint point) => [0x04, .. point.X!, .. point.Y!];

    public static ECPoint Decode(ReadOnlySpan<byte> encoded)
    {
        if (encoded.Length == 0 || encoded.Length != (encoded[0] == 0x04 ? 1 + 2 * Size : 1 + Size) || encoded[0] is < 0x02 or > 0x04)
            throw new CryptographicException($"expected a point of 33 or 65 bytes, got {encoded.Length}");
        var x = Read(encoded.Slice(1, Size));
        var ySquared = (BigInteger.ModPow(x, 3, _prime) + 7) % _prime;
        BigInteger y;
        if (encoded[0] == 0x04) y = Read(encoded[(1 + Size)..]);
        else
        {
            y = BigInteger.ModPow(ySquared, (_prime + 1) / 4, _prime);
            if (y.IsEven != (encoded[0] == 0x02)) y = _prime - y;
        }
        // The point must be on the curve; with other points an attacker could learn the private key bit by bit.
        if (x >= _prime || y >= _prime || BigInteger.ModPow(y, 2, _prime) != ySquared)
            throw new CryptographicException("the peer's public key is not a point on the curve");
        return new ECPoint { X = encoded.Slice(1, Size).ToArray(), Y = Write(y) };
    }

    private static BigInteger Read(ReadOnlySpan<byte> bytes) => new(bytes, isUnsigned: true, isBigEndian: true);

    private static byte[] Write(BigInteger number)
    {
        var bytes = new byte[Size];
        number.TryWriteBytes(bytes.AsSpan(Size - number.GetByteCount(isUnsigned: true)), out _, isUnsigned: true, isBigEndian: true);
        return bytes;
    }
}
