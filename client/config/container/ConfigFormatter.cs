using System;
using System.Collections.Generic;
using Cinderhold;

namespace Selvane.Config;

/// <summary>
/// Reads and writes the game's binary configuration: the container of the designers' tables (here), the texts of all
/// languages and the list of assets.
/// </summary>
public static partial class ConfigFormatter
{
    private const int WriteBlockSize = 65536;

    /// <summary>
    /// Opens a table container. Only the pools of values are unpacked; a sheet is looked at when somebody asks for it.
    /// </summary>
    public static MetaRawContext DeserializeMeta(byte[] src)
    {
        var container = new ConfigReader("table container", src);
        int poolLength = container.ReadCount(1, "bytes of values");
        var pools = new ConfigReader("values of the table container", LZ4Stream.Unpack(src.AsSpan(container.Position, poolLength)));
        container.Skip(poolLength);

        var strs = pools.ReadTexts();
        var ints = pools.ReadNumbers<int>("ints");
        var longs = pools.ReadNumbers<long>("longs");
        var floats = pools.ReadNumbers<float>("floats");
        var doubles = pools.ReadNumbers<double>("doubles");

        // The shortest sheet has an empty name, a flag and a length.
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
}
