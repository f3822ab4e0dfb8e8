/*
 * Collects packed bytes in memory, with whole numbers in a variable length and texts either inline
 * or as numbers. PackedFileBuilder passes one dictionary to the writers of all assets, so a text
 * number holds for the whole file.
 */
using System;
using System.Buffers.Binary;
using System.Collections.Generic;
using System.IO;
using System.Text;

namespace Cinderhold.Engine;

/// <summary>Writes the format that <see cref="PackedReader"/> reads.</summary>
public sealed class PackedWriter
{
    private readonly MemoryStream _data = new();
    private readonly Dictionary<string, int> _numbers;

    /// <param name="strings">The texts shared by the whole file; new texts are added.</param>
    public PackedWriter(Dictionary<string, int>? strings = null) => _numbers = strings ?? [];

    /// <summary>
    /// A view of the live buffer, not a copy: use it before writing more.
    /// </summary>
    public ReadOnlySpan<byte> Bytes => _data.GetBuffer().AsSpan(0, (int)_data.Length);

    public void WriteByte(byte value) => _data.WriteByte(value);
    public void WriteBytes(ReadOnlySpan<byte> bytes) => _data.Write(bytes);

    /// <summary>
    /// Seven bits per byte, lowest first; 128 marks that more follow. 300 becomes 172, 2.
    /// </summary>
    public void Write(ulong value)
    {
        for (; value > 127; value >>= 7) _data.WriteByte((byte)(value | 128));
        _data.WriteByte((byte)value);
    }

    public void WriteCount(int count) => Write((ulong)count);
    /// <summary>
    /// Moves the sign to the lowest bit, so small negative numbers stay short: -1 becomes 1, and 1
    /// becomes 2.
    /// </summary>
    public void WriteSigned(long value) => Write((ulong)(value << 1) ^ (ulong)(value >> 63));

    public void WriteFloat(float value)
    {
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteSingleLittleEndian(bytes, value);
        _data.Write(bytes);
    }

    public void WriteDouble(double value)
    {
        Span<byte> bytes = stackalloc byte[8];
        BinaryPrimitives.WriteDoubleLittleEndian(bytes, value);
        _data.Write(bytes);
    }

    public void WriteText(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        WriteCount(bytes.Length);
        _data.Write(bytes);
    }

    public void WriteString(string text)
    {
        // Numbers count up from 0 without gaps, matching the order in which the builder writes the
        // texts.
        if (!_numbers.TryGetValue(text, out int number)) _numbers[text] = number = _numbers.Count;
        WriteCount(number);
    }
}
