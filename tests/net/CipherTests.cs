using System;
using System.Linq;
using System.Security.Cryptography;
using Xunit;

namespace Cinderhold.Tests.Net;

public sealed class CipherTests
{
    // The curve's base point, in both ways to write it; its doubles are in every table of the curve.
    private const string BaseX = "79BE667EF9DCBBAC55A06295CE870B07029BFCDB2DCE28D959F2815B16F81798",
        BaseY = "483ADA7726A3C4655DA4FBFC0E1108A8FD17B448A68554199C47D08FFB10D4B8";

    [Theory]
    [InlineData("04" + BaseX + BaseY)]
    [InlineData("02" + BaseX)] // its Y is even
    public void A_peers_key_is_read_short_and_long(string point)
    {
        using var keys = EcdhKeyHolder.Generate();
        // The secret with the base point is the X of our own public key.
        Assert.Equal(keys.GetEncodedPublicKey()[1..33], keys.DeriveSharedSecret(Convert.FromHexString(point)));
    }

    [Theory]
    [InlineData("04" + BaseX + BaseX)] // not on the curve
    [InlineData("05" + BaseX)]
    [InlineData("04" + BaseX)] // half of it
    [InlineData("02FFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFF")] // no number of the field
    [InlineData("")]
    public void What_is_no_point_of_the_curve_is_refused(string point)
    {
        using var keys = EcdhKeyHolder.Generate();
        Assert.Throws<CryptographicException>(() => keys.DeriveSharedSecret(Convert.FromHexString(point)));
    }

    [Fact]
    public void Both_sides_find_one_secret_of_full_length()
    {
        // One secret in 256 begins with a zero, which must not be lost.
        using var keys = EcdhKeyHolder.Generate();
        bool anyZero = false;
        for (int i = 0; i < 3000 && !anyZero; i++)
        {
            using var other = EcdhKeyHolder.Generate();
            var secret = keys.DeriveSharedSecret(other.GetEncodedPublicKey());
            Assert.Equal(secret, other.DeriveSharedSecret(keys.GetEncodedPublicKey()));
            Assert.Equal(32, secret.Length);
            anyZero = secret[0] == 0;
        }
        Assert.True(anyZero);
    }

    [Fact]
    public void Sealed_messages_differ_and_a_changed_bit_spoils_only_its_own()
    {
        using var crypto = new AesCrypto(new byte[32]);
        var message = new byte[] { 1, 2, 3 };
        var sealedOnes = Enumerable.Range(0, 600).Select(_ => crypto.Encrypt(message)).ToArray();
        Assert.Equal(600, sealedOnes.Select(s => Convert.ToHexString(s[..12])).Distinct().Count());
        Assert.All(sealedOnes, s => Assert.Equal(message.Length + 28, s.Length));
        foreach (int changed in new[] { 0, 13, 30 })
        {
            sealedOnes[0][changed] ^= 4;
            Assert.ThrowsAny<CryptographicException>(() => crypto.Decrypt(sealedOnes[0]));
            sealedOnes[0][changed] ^= 4;
        }
        Assert.ThrowsAny<CryptographicException>(() => crypto.Decrypt(new byte[27]));
        Assert.Equal(message, crypto.Decrypt(sealedOnes[0]));
    }
}
