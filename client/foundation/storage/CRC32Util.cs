using System;
using System.IO;

namespace Cinderhold;

/// <summary>Computes the CRC-32 checksum used by zlib and PNG.</summary>
public class CRC32Util
{
    private const int BUFFER_SIZE = 4096;

    // Eight tables process eight bytes at a time, since downloads are several megabytes long.
    private static readonly uint[] _table = MakeTable();
    private static byte[]? buffer;
    private static uint crc32;

    public static uint Compute(byte[] data) => ~Add(uint.MaxValue, data);

    /// <summary>The checksum of a file. A read error is logged, and the checksum of the bytes read so far is returned.</summary>
    public static uint Compute(string filePath)
    {
        crc32 = uint.MaxValue;
        buffer ??= new byte[BUFFER_SIZE];
        try
        {
            using var file = File.OpenRead(filePath);
            int count = file.Read(buffer, 0, BUFFER_SIZE);
            while (count > 0)
            {
                crc32 = Add(crc32, buffer.AsSpan(0, count));
                count = file.Read(buffer, 0, BUFFER_SIZE);
            }
        }
        catch (Exception failure)
        {
            OutputLogger.Error(failure.ToString());
        }

        return ~crc32;
    }

    private static uint Add(uint sum, ReadOnlySpan<byte> data)
    {
        var table = _table;
        for (; data.Length >= 8; data = data[8..])
        {
            sum ^= BitConverter.ToUInt32(data);
            sum = table[0x700 + (byte)sum] ^ table[0x600 + (byte)(sum >> 8)] ^ table[0x500 + (byte)(sum >> 16)] ^ table[0x400 + (sum >> 24)]
                ^ table[0x300 + data[4]] ^ table[0x200 + data[5]] ^ table[0x100 + data[6]] ^ table[data[7]];
        }

        foreach (var value in data) sum = sum >> 8 ^ table[(byte)(sum ^ value)];
        return sum;
    }

    private static uint[] MakeTable()
    {
        var table = new uint[8 * 256];
        for (uint i = 0; i < 256; i++)
        {
            var sum = i;
            for (var bit = 0; bit < 8; bit++) sum = (sum & 1) != 0 ? sum >> 1 ^ 0xEDB88320 : sum >> 1;
            table[i] = sum;
        }

        for (var i = 256; i < table.Length; i++) table[i] = table[i - 256] >> 8 ^ table[(byte)table[i - 256]];
        return table;
    }
}
