using System;
using System.IO;

namespace Communication;

/// <summary>
/// Splits received data into frames. A single read may contain 1,560 small frames, and a large frame may take eighty reads.
/// Therefore the data is moved only after all frames of a read are handled, and the memory for a large frame is allocated at its
/// start.
/// </summary>
public sealed class FrameReader
{
    /// <summary>
    /// The maximum length of a frame, far above the largest message. A larger length is invalid and must not allocate memory.
    /// </summary>
    public const int LongestFrame = 64 << 20;

    /// <summary>The maximum length before the key exchange, when frames contain only a key and a signature.</summary>
    public const int LongestKeyFrame = 6 + 2 * short.MaxValue;

    private const int LengthSize = sizeof(int), Small = 1 << 20, Piece = 1 << 16;

    private ByteBuffer _buffer = new();

    /// <summary>The current maximum length. Longer frames cause an exception.</summary>
    public int Longest { get; set; } = LongestKeyFrame;

    /// <summary>Adds received data. Call <see cref="TryRead"/> until it returns false, then <see cref="EndPiece"/>.</summary>
    public void Add(ReadOnlySpan<byte> piece)
    {
        _buffer.SetPosition(_buffer.Length());
        _buffer.Put(piece);
        _buffer.Flip();
    }

    /// <summary>Returns the next complete frame without copying it.</summary>
    public bool TryRead(out ReadOnlySpan<byte> payload)
    {
        payload = default;
        if (_buffer.Remaining() < LengthSize) return false;
        int start = _buffer.Position(), length = _buffer.GetInt();
        if (length < 0 || length > Longest) throw new InvalidDataException($"expected a frame of 0 to {Longest} bytes, got {length}");
        if (length > _buffer.Remaining())
        {
            _buffer.SetPosition(start);
            return false;
        }
        payload = _buffer.Get(length);
        return true;
    }

    public void EndPiece()
    {
        _buffer.Compact();
        if (_buffer.Length() >= LengthSize)
        {
            // Allocates memory for the rest of an incomplete frame, and for the start of the next one that may arrive with it.
            _buffer.Flip();
            _buffer.Reserve(LengthSize + Math.Clamp(_buffer.GetInt(), 0, Longest) + Piece);
        }
        else if (_buffer.Length() == 0 && _buffer.GetBuffer().Length > Small) _buffer = new ByteBuffer();
    }
}
