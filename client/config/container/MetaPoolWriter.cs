using System;
using System.Collections.Generic;
using System.IO;
using Cinderhold;

namespace Selvane.Config;

/// <summary>The value pools of a container that is being written. Equal values are stored once.</summary>
internal sealed class MetaPoolWriter
{
    private const int NullCell = MetaSerializeType.NULL << 29;

    private readonly OrderedDictionary<string, int> _strs = [];
    private readonly OrderedDictionary<int, int> _ints = [];
    private readonly OrderedDictionary<long, int> _longs = [];
    private readonly OrderedDictionary<float, int> _floats = [];
    private readonly OrderedDictionary<double, int> _doubles = [];

    /// <summary>Adds each cell of a table to its pool, and replaces the cell by the text of its raw value.</summary>
    public void ReplaceCells(string?[][] table, Dictionary<string, int>? types)
    {
        string?[] names = table[0];
        foreach (string? name in names) Add(_strs, name!, MetaSerializeType.STRING);
        foreach (var row in table.AsSpan(1))
        {
            for (int i = 0; i < row.Length; i++)
            {
                string name = names[i]!;
                int declared = types != null && types.TryGetValue(name, out int type) ? type : -1;
                row[i] = MetaNumber.ToText(row[i] is { } cell ? AddCell(name, cell, declared) : NullCell);
            }
        }
        for (int i = 0; i < names.Length; i++) names[i] = MetaNumber.ToText(_strs[names[i]!]);
    }

    public byte[] ToBytes(int blockSize)
    {
        var bytes = new MemoryStream();
        using (var writer = new BinaryWriter(new LZ4Stream(bytes, LZ4StreamMode.Compress, LZ4StreamFlags.None, blockSize)))
        {
            Write(_strs, writer, writer.Write);
            Write(_ints, writer, writer.Write);
            Write(_longs, writer, writer.Write);
            Write(_floats, writer, writer.Write);
            Write(_doubles, writer, writer.Write);
        }
        return bytes.ToArray();
    }

    private int AddCell(string name, string cell, int declared)
    {
        // Ids are compared as texts everywhere, so they are stored as texts even if they are numbers.
        if (name == "id" || name.EndsWith("Id", StringComparison.Ordinal)) return Add(_strs, cell, MetaSerializeType.STRING);

        int own = ConfigFormatter.CheckType(cell);
        switch (declared < 0 ? own : declared)
        {
            case MetaSerializeType.NULL:
                return NullCell;
            case MetaSerializeType.INT:
                if (own is MetaSerializeType.LONG or MetaSerializeType.FLOAT or MetaSerializeType.DOUBLE) throw Conflict(name);
                return Add(_ints, MetaNumber.ParseInt(cell), MetaSerializeType.INT);
            case MetaSerializeType.FLOAT:
                if (own is MetaSerializeType.LONG or MetaSerializeType.DOUBLE) throw Conflict(name);
                return Add(_floats, MetaNumber.ParseFloat(cell), MetaSerializeType.FLOAT);
            case MetaSerializeType.DOUBLE:
                return Add(_doubles, MetaNumber.ParseDouble(cell), MetaSerializeType.DOUBLE);
            case MetaSerializeType.LONG:
                return Add(_longs, MetaNumber.ParseLong(cell), MetaSerializeType.LONG);
            case MetaSerializeType.STRING:
                return Add(_strs, cell, MetaSerializeType.STRING);
            default:
                return 0;
        }
    }

    private static MetaTypeConflictException Conflict(string column)
    {
        var conflict = new MetaTypeConflictException(column);
        Console.WriteLine(conflict.Message);
        return conflict;
    }

    private static int Add<T>(OrderedDictionary<T, int> pool, T value, int type)
        where T : notnull
    {
        if (pool.TryGetValue(value, out int raw)) return raw;
        raw = ConfigFormatter.GetIndexWithType(pool.Count, type);
        pool.Add(value, raw);
        return raw;
    }

    private static void Write<T>(OrderedDictionary<T, int> pool, BinaryWriter writer, Action<T> write)
        where T : notnull
    {
        writer.Write(pool.Count);
        foreach (T value in pool.Keys) write(value);
    }
}
