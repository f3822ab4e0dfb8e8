/*
 * Converts int and short values to and from big-endian bytes, in an array at a given position or
 * through a stream. The stream methods build on the array methods: numbers pass through one shared
 * four-byte buffer, which ReadBytes fills for the readers. Each of these calls overwrites that
 * buffer, so stream calls must not overlap, even on different streams.
 */
using System;
using System.Buffers.Binary;
using System.IO;

namespace Cinderhold;

// Reads and writes whole numbers in arrays and streams, the highest byte first.
public static partial class CommonUtil
{
    private static readonly byte[] _cacheBytes = new byte[4];

    /// <summary>Returns the position after the number.</summary>
    public static int WriteInt2BEBytes(byte[] bytes, int value, int position)
    {
        BinaryPrimitives.WriteInt32BigEndian(bytes.AsSpan(position), value);
        // Passing the result on as the next position packs numbers without gaps: an int written at
        // 0 returns 4, and a short written there returns 6.
        return position + 4;
    }

    public static int ReadIntFromBEBytes(byte[] bytes, int position) =>
        BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(position));

    public static int WriteShort2BEBytes(byte[] bytes, short value, int position)
    {
        BinaryPrimitives.WriteInt16BigEndian(bytes.AsSpan(position), value);
        return position + 2;
    }

    public static short ReadShortFromBEBytes(byte[] bytes, int position) =>
        BinaryPrimitives.ReadInt16BigEndian(bytes.AsSpan(position));

    public static void WriteInt2BEBytes(Stream stream, int value)
    {
        WriteInt2BEBytes(_cacheBytes, value, 0);
        stream.Write(_cacheBytes, 0, 4);
    }

    /// <summary>With a negative position, reads from the stream's present position.</summary>
    public static int ReadIntFromBEBytes(Stream stream, int position) => ReadIntFromBEBytes(ReadBytes(stream, position, 4), 0);

    public static void WriteShort2BEBytes(Stream stream, short value)
    {
        WriteShort2BEBytes(_cacheBytes, value, 0);
        stream.Write(_cacheBytes, 0, 2);
    }

    public static short ReadShortFromBEBytes(Stream stream, int position) =>
        ReadShortFromBEBytes(ReadBytes(stream, position, 2), 0);

    /// <summary>Sets all bytes of an array.</summary>
    public static void MemSet(byte[] array, byte value)
    {
        ArgumentNullException.ThrowIfNull(array);
        Array.Fill(array, value);
    }

    private static byte[] ReadBytes(Stream stream, int position, int count)
    {
        // Seeks only for zero or more, so a stream that cannot seek needs a negative position.
        if (position >= 0) stream.Position = position;
        // Throws if the stream ends early, so bytes left from an earlier call are not decoded as
        // part of the number.
        stream.ReadExactly(_cacheBytes, 0, count);
        return _cacheBytes;
    }
}
