using System;
using System.IO;

namespace Communication;

/// <summary>
/// Finds the frames in a stream that comes in pieces. Up to 1,560 small frames lie in one piece, and a large one needs
/// eighty: so nothing moves until a piece is read through, and what is known to come has its room from the start.
/// </summary>
public sealed class FrameReader
{
    /// <summary>Far above the largest message. More is a broken length, not a reason to ask for memory.</summary>
    public const int LongestFrame = 64 << 20;

    /// <summary>Before the keys are exchanged there are only keys and signatures.</summary>
    public const int LongestKeyFrame = 6 + 2 * short.MaxValue;

    private const int LengthSize = sizeof(int), Small = 1 << 20, Piece = 1 << 16;

    private ByteBuffer _buffer = new();

    /// <summary>What longer frames are refused as.</summary>
    public int Longest { get; set; } = LongestKeyFrame;

    /// <summary>Takes a piece; then read frames until there is none, and call <see cref="EndPiece"/>.</summary>
    public void Add(ReadOnlySpan<byte> piece)
    {
        _buffer.SetPosition(_buffer.Length());
        _buffer.Put(piece);
        _buffer.Flip();
    }

    /// <summary>The next whole frame, where it lies.</summary>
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
            // A frame has begun, and its end is known; the piece that brings it may bring the next one's beginning.
            _buffer.Flip();
            _buffer.Reserve(LengthSize + Math.Clamp(_buffer.GetInt(), 0, Longest) + Piece);
        }
        else if (_buffer.Length() == 0 && _buffer.GetBuffer().Length > Small) _buffer = new ByteBuffer();
    }
}
