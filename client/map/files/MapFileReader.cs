using System;
using System.Buffers.Binary;
using System.IO;
using System.Numerics;
using Cinderhold.Engine;

namespace Framework.MapEditorRuntime;

/// <summary>Reads and validates the values of a map file.</summary>
internal sealed class MapFileReader(byte[] bytes)
{
    /// <summary>The limit for all positions, sizes and scales.</summary>
    private const float Largest = 100_000;

    private int _position;

    public byte Byte() => Take(1)[0];
    public int Int32() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));
    public Vector3 Vector() => new(Number(), Number(), Number());
    public Quaternion Rotation() => new(Number(), Number(), Number(), Number());
    public Bounds Bounds() => new(Vector(), Vector());

    /// <summary>Reads a number of records, which must fit into the rest of the file.</summary>
    public int Count(int recordSize)
    {
        int count = Int32(), room = (bytes.Length - _position) / recordSize;
        if (count >= 0 && count <= room) return count;
        string fault = $"map file, byte {_position - 4}: expected a count of 0 to {room}, got {count}";
        throw count < 0 ? new InvalidDataException(fault) : new EndOfStreamException(fault);
    }

    private float Number()
    {
        float number = BinaryPrimitives.ReadSingleLittleEndian(Take(4));
        return Math.Abs(number) <= Largest ? number
            : throw new InvalidDataException($"map file, byte {_position - 4}: expected a number within {Largest} of 0, got {number}");
    }

    private ReadOnlySpan<byte> Take(int length)
    {
        if (bytes.Length - _position < length)
            throw new EndOfStreamException($"map file, byte {_position}: expected {length} more bytes, got {bytes.Length - _position}");
        _position += length;
        return bytes.AsSpan(_position - length, length);
    }
}
