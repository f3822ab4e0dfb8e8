using System;
using System.Buffers.Binary;
using System.IO;

namespace Communication;

/// <summary>A growing array with one position for reading and writing, and a length.</summary>
public sealed class ByteBuffer(int capacity = 1024)
{
    private byte[] _data = new byte[capacity];
    private int _position, _length;

    public void Put(byte[] data) => Put(data, data.Length);
    public void Put(byte[] data, int length) => Put(data.AsSpan(0, length));

    public void Put(ReadOnlySpan<byte> data)
    {
        Reserve(_position + data.Length);
        data.CopyTo(_data.AsSpan(_position));
        _position += data.Length;
        _length = Math.Max(_length, _position);
    }

    public void Get(byte[] data) => Get(data.Length).CopyTo(data);

    /// <summary>Reads some bytes without copying them. The result is valid until the next write.</summary>
    public ReadOnlySpan<byte> Get(int length)
    {
        if (length < 0 || length > Remaining()) throw new EndOfStreamException($"expected {length} bytes, of which {Remaining()} are there");
        _position += length;
        return _data.AsSpan(_position - length, length);
    }

    public int GetInt() => BinaryPrimitives.ReadInt32BigEndian(Get(sizeof(int)));

    /// <summary>Returns the underlying array. Only the bytes before <see cref="Length"/> are valid.</summary>
    public byte[] GetBuffer() => _data;

    public void Flip() => _position = 0;
    public void SetPosition(int position) => _position = position;
    public int Position() => _position;
    public int Length() => _length;
    public int Remaining() => _length - _position;
    public bool HasRemaining() => _length > _position;
    public void Clear() => _position = _length = 0;

    /// <summary>Moves the unread bytes to the start and sets the position behind them.</summary>
    public void Compact()
    {
        if (_position == 0) return;
        if (!HasRemaining())
        {
            Clear();
            return;
        }
        _data.AsSpan(_position, Remaining()).CopyTo(_data);
        _length = _position = Remaining();
    }

    /// <summary>Allocates the given capacity at once, so that expected data does not enlarge the array several times.</summary>
    public void Reserve(int capacity)
    {
        if (capacity <= _data.Length) return;
        var larger = GC.AllocateUninitializedArray<byte>(Math.Max(capacity, (int)Math.Min(Array.MaxLength, _data.Length * 2L)));
        _data.AsSpan(0, _length).CopyTo(larger);
        _data = larger;
    }
}
