using System;
using System.Buffers.Binary;
using System.IO;

namespace Selvane.Config;

/// <summary>Reads little-endian values from a byte array.</summary>
public static class ConfigFormatUtil
{
    public static int ReadInt32(byte[] bytes, int pos) => BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(pos, 4));

    public static int ReadInt32(byte[] bytes, ref int pos)
    {
        int value = ReadInt32(bytes, pos);
        pos += 4;
        return value;
    }

    public static byte ReadByte(byte[] bytes, ref int pos) => bytes[pos++];

    /// <summary>Reads an integer in groups of 7 bits, the lowest first. Bit 7 is set when another group follows.</summary>
    public static int Read7BitEncodedInt(byte[] bytes, ref int pos)
    {
        int value = 0;
        for (int shift = 0; shift < 35; shift += 7)
        {
            byte next = bytes[pos++];
            value |= (next & 0x7F) << shift;
            if (next < 0x80) return value;
        }
        throw new FormatException("Format_Bad7BitInt32");
    }

    public static int Read7BitEncodedInt(BinaryReader reader)
    {
        int value = 0;
        for (int shift = 0; shift < 35; shift += 7)
        {
            byte next = reader.ReadByte();
            value |= (next & 0x7F) << shift;
            if (next < 0x80) return value;
        }
        throw new FormatException("Format_Bad7BitInt32");
    }
}
