using System;
using System.Buffers.Binary;
using System.IO;
using System.Text;

namespace Cinderhold.Engine;

/// <summary>Reads packed bytes. They may come from a download, so each read checks its bounds, and an error names its position.</summary>
public sealed class PackedReader(ReadOnlyMemory<byte> data, string place, string[] strings)
{
    public string Place => place;
    public int Position { get; private set; }
    public int Left => data.Length - Position;

    public byte ReadByte() => Take(1, "a byte")[0];
    public float ReadFloat() => BinaryPrimitives.ReadSingleLittleEndian(Take(4, "a number"));
    public double ReadDouble() => BinaryPrimitives.ReadDoubleLittleEndian(Take(8, "a number"));

    /// <summary>Reads a whole number from 0 up, which takes one byte for each seven bits.</summary>
    public ulong ReadUnsigned()
    {
        ulong value = 0;
        for (int shift = 0; shift < 64; shift += 7)
        {
            byte part = ReadByte();
            value |= (ulong)(part & 127) << shift;
            if (part < 128) return value;
        }
        throw Fault("expected a whole number, got one without end");
    }

    public long ReadSigned()
    {
        ulong value = ReadUnsigned();
        return (long)(value >> 1) ^ -(long)(value & 1);
    }

    /// <summary>Reads the number of items that follow. Each item takes at least <c>itemSize</c> bytes, which limits the number.</summary>
    public int ReadCount(int itemSize = 1)
    {
        ulong count = ReadUnsigned();
        int room = Left / Math.Max(1, itemSize);
        return count <= (ulong)room ? (int)count : throw Fault($"expected a count of 0 to {room}, got {count}");
    }

    public int ReadBelow(int limit, string what)
    {
        ulong number = ReadUnsigned();
        return number < (ulong)limit ? (int)number : throw Fault($"expected the number of {what} below {limit}, got {number}");
    }

    /// <summary>Reads one of the file's shared texts by its number.</summary>
    public string ReadString() => strings[ReadBelow(strings.Length, "a text")];

    public string ReadText() => Encoding.UTF8.GetString(ReadBytes(ReadCount()).Span);

    public ReadOnlyMemory<byte> ReadBytes(int count)
    {
        Take(count, $"{count} bytes");
        return data.Slice(Position - count, count);
    }

    public InvalidDataException Fault(string what) => new($"{place}, byte {Position}: {what}");

    private ReadOnlySpan<byte> Take(int count, string what)
    {
        if (count > Left) throw Fault($"expected {what}, but only {Left} bytes are left");
        Position += count;
        return data.Span.Slice(Position - count, count);
    }
}
