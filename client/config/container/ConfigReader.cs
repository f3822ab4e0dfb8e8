using System;
using System.IO;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Selvane.Config;

/// <summary>
/// Reads a configuration file from front to back, up to byte <paramref name="end"/>. Each length in the file is checked against the
/// bytes that are left.
/// </summary>
internal sealed class ConfigReader(string file, byte[] data, int end)
{
    private int _position;

    public ConfigReader(string file, byte[] data)
        : this(file, data, data.Length)
    {
    }

    public int Position
    {
        get => _position;
        set => _position = value >= 0 && value <= end ? value : throw Fault(_position, $"expected a place up to byte {end}, got {value}");
    }

    public byte ReadByte() => data[Take(1)];

    public int ReadInt32() => ConfigFormatUtil.ReadInt32(data, Take(4));

    public long ReadInt64() => BitConverter.ToInt64(data, Take(8));

    public float ReadSingle() => BitConverter.ToSingle(data, Take(4));

    public double ReadDouble() => BitConverter.ToDouble(data, Take(8));

    /// <summary>Reads how many items follow; each takes at least <paramref name="itemSize"/> bytes.</summary>
    public int ReadCount(int itemSize, string items)
    {
        int at = _position, count = ReadInt32(), room = (end - _position) / itemSize;

        // Checked before an array is allocated, since a damaged count could request gigabytes.
        return count >= 0 && count <= room ? count : throw Fault(at, $"expected 0 to {room} {items}, got {count}");
    }

    public string ReadText()
    {
        int at = _position, length = 0, shift = 0;
        byte next;
        do
        {
            if (shift == 35) throw new FormatException("Format_Bad7BitInt32");
            next = ReadByte();
            length |= (next & 0x7F) << shift;
            shift += 7;
        }
        while (next >= 0x80);
        if (length < 0 || length > end - _position) throw Fault(at, $"expected a text of at most {end - _position} bytes, got {length}");
        return Encoding.UTF8.GetString(data, Take(length), length);
    }

    public string[] ReadTexts()
    {
        var texts = new string[ReadCount(1, "texts")];
        for (int i = 0; i < texts.Length; i++) texts[i] = ReadText();
        return texts;
    }

    /// <summary>Reads a count and that many numbers, whose format in the file is the same as in memory.</summary>
    public T[] ReadNumbers<T>(string items)
        where T : unmanaged
    {
        var numbers = new T[ReadCount(Unsafe.SizeOf<T>(), items)];
        var bytes = MemoryMarshal.AsBytes(numbers.AsSpan());
        data.AsSpan(Take(bytes.Length), bytes.Length).CopyTo(bytes);
        return numbers;
    }

    public void Skip(int length) => Take(length);

    public InvalidDataException Fault(int at, string fault) => new($"{file}, byte {at}: {fault}");

    private int Take(int length)
    {
        int at = _position;
        if (length < 0 || length > end - at) throw Fault(at, $"expected {length} more bytes, got {end - at}");
        _position = at + length;
        return at;
    }
}
