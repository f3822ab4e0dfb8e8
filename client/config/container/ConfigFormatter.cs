using System;
using System.Buffers;
using System.Collections.Generic;
using Cinderhold;

namespace Selvane.Config;

/// <summary>
/// Reads and writes the binary configuration files: the container of the designers' tables (in this file), the texts of all
/// languages, and the list of assets.
/// </summary>
public static partial class ConfigFormatter
{
    private const int WriteBlockSize = 65536;

    /// <summary>Opens a table container. Only the pools of values are decompressed; a sheet is read when it is requested.</summary>
    public static MetaRawContext DeserializeMeta(byte[] src)
    {
        var container = new ConfigReader("table container", src);
        int poolLength = container.ReadCount(1, "bytes of values");
        var (strs, ints, longs, floats, doubles) = ReadPools(src.AsSpan(container.Position, poolLength));
        container.Skip(poolLength);

        // The smallest sheet consists of an empty name, a flag and a length.
        int sheetCount = container.ReadCount(6, "sheets");
        var positions = new Dictionary<string, int>(sheetCount);
        for (int i = 0; i < sheetCount; i++)
        {
            string name = container.ReadText();
            int position = container.Position;
            bool packed = container.ReadByte() == 1;
            int storedLength = container.ReadInt32();
            if (packed) container.Skip(4);
            container.Skip(storedLength);
            positions.Add(name, position);
        }
        return new MetaRawContext(strs, ints, longs, floats, doubles, positions, src);
    }

    private static (string[] Strs, int[] Ints, long[] Longs, float[] Floats, double[] Doubles) ReadPools(ReadOnlySpan<byte> packed)
    {
        int length = LZ4Stream.GetUnpackedLength(packed);
        byte[] unpacked = ArrayPool<byte>.Shared.Rent(length);
        try
        {
            LZ4Stream.Unpack(packed, unpacked);
            var pools = new ConfigReader("values of the table container", unpacked, length);
            return (pools.ReadTexts(), pools.ReadNumbers<int>("ints"), pools.ReadNumbers<long>("longs"),
                pools.ReadNumbers<float>("floats"), pools.ReadNumbers<double>("doubles"));
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(unpacked);
        }
    }
}
