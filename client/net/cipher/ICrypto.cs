using System;

namespace Cinderhold;

/// <summary>Encrypts and decrypts messages.</summary>
public interface ICrypto
{
    byte[] Encrypt(byte[] data);
    byte[] Decrypt(byte[] data);

    /// <summary>
    /// Encrypts into a buffer of the caller, which must be <see cref="AesCrypto.Overhead"/> bytes longer than the message.
    /// </summary>
    void Encrypt(ReadOnlySpan<byte> data, Span<byte> payload);

    /// <summary>
    /// Decrypts into a buffer of the caller, which may be <see cref="AesCrypto.Overhead"/> bytes shorter than the payload.
    /// </summary>
    void Decrypt(ReadOnlySpan<byte> payload, Span<byte> data);
}
