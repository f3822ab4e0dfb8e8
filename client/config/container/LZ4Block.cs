using System;
using System.IO;
using K4os.Compression.LZ4;

namespace Cinderhold;

/// <summary>One LZ4 block whose plain length is known from elsewhere.</summary>
internal static class LZ4Block
{
    public static byte[] Pack(ReadOnlySpan<byte> plain, LZ4Level level)
    {
        var packed = new byte[LZ4Codec.MaximumOutputSize(plain.Length)];
        int length = LZ4Codec.Encode(plain, packed, level);
        return packed.AsSpan(0, Math.Max(0, length)).ToArray();
    }

    public static byte[] Unpack(byte[] bytes, int offset, int length, int plainLength)
    {
        if (offset < 0 || length < 0 || offset > bytes.Length - length)
            throw new ArgumentException("inputOffset and inputLength are invalid for given input");

        // One packed byte stands for 255 plain ones at most, so a longer claim is no reason to ask for memory.
        if (plainLength < 0 || plainLength > length * 255L) throw new InvalidDataException("outputLength is not valid");
        var plain = GC.AllocateUninitializedArray<byte>(plainLength);
        if (plainLength > 0 && LZ4Codec.Decode(bytes.AsSpan(offset, length), plain) != plainLength)
            throw new InvalidDataException("outputLength is not valid");
        return plain;
    }
}
