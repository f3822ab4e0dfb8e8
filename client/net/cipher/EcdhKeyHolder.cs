using System;
using System.Security.Cryptography;

namespace Cinderhold;

/// <summary>A key pair on the curve secp256k1, generated for a single connection.</summary>
public sealed class EcdhKeyHolder : IDhKeyHolder, IDisposable
{
    public const string Algorithm = "ECDH";
    public const int KeySize = 256, KeySizeInBytes = KeySize / 8;

    private static readonly ECCurve _curve = ECCurve.CreateFromValue("1.3.132.0.10");

    private readonly ECDiffieHellman _keys;

    private EcdhKeyHolder(ECDiffieHellman keys) => _keys = keys;

    public static EcdhKeyHolder Generate() => new(ECDiffieHellman.Create(_curve));

    public byte[] GetEncodedPublicKey() => EcPoint.Encode(_keys.ExportParameters(includePrivateParameters: false).Q);

    public byte[] DeriveSharedSecret(byte[] otherPublicKey)
    {
        using var other = ECDiffieHellman.Create(new ECParameters { Curve = _curve, Q = EcPoint.Decode(otherPublicKey) });
        using var otherKey = other.PublicKey;
        var secret = _keys.DeriveRawSecretAgreement(otherKey);
        // The secret may lack leading zeros, but the key needs its full length.
        return secret.Length == KeySizeInBytes ? secret : [.. new byte[KeySizeInBytes - secret.Length], .. secret];
    }

    public void Dispose() => _keys.Dispose();
}
