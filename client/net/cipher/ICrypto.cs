using System;

namespace Cinderhold;

/// <summary>Seals and opens messages.</summary>
public interface ICrypto
{
    byte[] Encrypt(byte[] data);
    byte[] Decrypt(byte[] data);

    /// <summary>Seals into memory of the caller: <see cref="AesCrypto.Overhead"/> bytes more than the message has.</summary>
    void Encrypt(ReadOnlySpan<byte> data, Span<byte> payload);

    /// <summary>Opens into memory of the caller: as many bytes fewer.</summary>
    void Decrypt(ReadOnlySpan<byte> payload, Span<byte> data);
}
