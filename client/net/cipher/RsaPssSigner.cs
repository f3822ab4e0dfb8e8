using System;
using System.Security.Cryptography;

namespace Cinderhold;

/// <summary>Verifies signatures with the server's public key.</summary>
public sealed class RsaPssSigner(RSA key) : ISigner
{
    /// <summary>The length of the salt. The class library's PSS padding always uses the length of the hash.</summary>
    public const int SALT_LENGTH = 32;

    /// <summary>Creates a signer with the public key of the settings.</summary>
    public static RsaPssSigner FromSettings()
    {
        string key = Deployment.Get("gameServerKey");
        return key != "" ? FromText(key) : throw new InvalidOperationException("no setting names the game server's public key (gameServerKey)");
    }

    /// <param name="text">The public key, as Base64 of its SubjectPublicKeyInfo.</param>
    public static RsaPssSigner FromText(string text)
    {
        var key = RSA.Create();
        key.ImportSubjectPublicKeyInfo(Convert.FromBase64String(text), out _);
        return new RsaPssSigner(key);
    }

    public bool Verify(byte[] data, byte[] sign) => key.VerifyHash(Hash.Sha256(data), sign, HashAlgorithmName.SHA256, RSASignaturePadding.Pss);
}
