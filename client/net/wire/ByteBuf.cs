using System;
using System.Buffers.Binary;
using System.IO;

namespace Cinderhold;

/// <summary>Reads and writes the big-endian fields of the key exchange, with one position for both.</summary>
public sealed class ByteBuf : IDisposable
{
    private readonly MemoryStream _stream;

    public ByteBuf() => _stream = new MemoryStream();
    public ByteBuf(int capacity) => _stream = new MemoryStream(capacity);
    public ByteBuf(byte[] data) => _stream = new MemoryStream(data);
    public ByteBuf(byte[] data, int start, int size) => _stream = new MemoryStream(data, start, size);

    /// <summary>Returns a copy of the whole content.</summary>
    public byte[] Bytes => _stream.ToArray();

    public byte ReadByte()
    {
        Span<byte> bytes = stackalloc byte[1];
        _stream.ReadExactly(bytes);
        return bytes[0];
    }

    public short ReadShort()
    {
        Span<byte> bytes = stackalloc byte[sizeof(short)];
        _stream.ReadExactly(bytes);
        return BinaryPrimitives.ReadInt16BigEndian(bytes);
    }

    public int ReadInt()
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        _stream.ReadExactly(bytes);
        return BinaryPrimitives.ReadInt32BigEndian(bytes);
    }

    /// <summary>Reads some bytes; fewer if the buffer ends before.</summary>
    public byte[] ReadBytes(int length)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(length);
        var bytes = new byte[Math.Min(length, _stream.Length - _stream.Position)];
        _stream.ReadExactly(bytes);
        return bytes;
    }

    public void Write(byte value) => _stream.WriteByte(value);

    public void Write(short value)
    {
        Span<byte> bytes = stackalloc byte[sizeof(short)];
        BinaryPrimitives.WriteInt16BigEndian(bytes, value);
        _stream.Write(bytes);
    }

    public void Write(int value)
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        BinaryPrimitives.WriteInt32BigEndian(bytes, value);
        _stream.Write(bytes);
    }

    public void Write(byte[] bytes) => _stream.Write(bytes);

    public void Dispose() => _stream.Dispose();
}
