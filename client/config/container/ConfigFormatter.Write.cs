using System;
using System.Collections.Generic;
using System.IO;
using Cinderhold;
using K4os.Compression.LZ4;

namespace Selvane.Config;

public static partial class ConfigFormatter
{
    // Larger sheets are compressed, and decompressed when they are first read.
    private const int PackSheetsAbove = 20480;

    /// <summary>
    /// Writes the designers' tables into one container and closes the stream. A table is an array of rows, of which the first
    /// contains the column names. The scripts' record classes can define the type of a column; otherwise the type depends on each
    /// cell. The cells of the given tables are overwritten.
    /// </summary>
    public static void SerializeMeta(
        Stream outStream,
        IReadOnlyDictionary<string, string?[][]> metaSets,
        IReadOnlyDictionary<string, Dictionary<string, int>>? metaPropTypeMap)
    {
        var pools = new MetaPoolWriter();
        foreach (var (name, table) in metaSets)
        {
            Dictionary<string, int>? types = null;
            if (metaPropTypeMap != null && !metaPropTypeMap.TryGetValue(name, out types)) Console.WriteLine(name + " don't in script");
            Console.WriteLine("Serialize Meta " + name);
            pools.ReplaceCells(table, types);
        }

        outStream.SetLength(0);
        using var writer = new BinaryWriter(outStream);
        byte[] values = pools.ToBytes(WriteBlockSize);
        writer.Write(values.Length);
        writer.Write(values);
        writer.Write(metaSets.Count);
        foreach (var (name, table) in metaSets)
        {
            writer.Write(name);
            var sheet = new MemoryStream();
            WriteMetaSet(table, new BinaryWriter(sheet));
            WriteSheet(writer, sheet.GetBuffer().AsSpan(0, (int)sheet.Length));
        }
    }

    /// <summary>
    /// The type that fits a cell. A text counts as a number only if the number is written back in exactly the same way.
    /// </summary>
    public static int CheckType(string val)
    {
        if (MetaNumber.IsInt(val)) return MetaSerializeType.INT;
        if (MetaNumber.IsLong(val)) return MetaSerializeType.LONG;
        if (MetaNumber.IsFloat(val)) return MetaSerializeType.FLOAT;
        return MetaNumber.IsDouble(val) ? MetaSerializeType.DOUBLE : MetaSerializeType.STRING;
    }

    /// <summary>The raw value of a cell: the type in the upper three bits, and the index in the pool of that type below.</summary>
    public static int GetIndexWithType(int index, int type)
    {
        if ((uint)index > 0x1FFFFFFF) throw new ArgumentOutOfRangeException(nameof(index), index, null);
        return (type << 29) | index;
    }

    /// <summary>Writes a table whose cells already contain the raw values set by <see cref="SerializeMeta"/>.</summary>
    public static void WriteMetaSet(string?[][] table, BinaryWriter writer)
    {
        writer.Write(table.Length);
        foreach (var row in table)
        {
            writer.Write(row.Length);
            foreach (string? cell in row) writer.Write(MetaNumber.ParseInt(cell!));
        }
    }

    /// <summary>
    /// Writes the older format of a sheet: each row consists of pairs of key and value, given as indexes in a list of texts.
    /// </summary>
    public static void WriteSet(List<Dictionary<string, string>> rows, Dictionary<string, int> stringIndexMap, BinaryWriter writer)
    {
        writer.Write(rows.Count);
        foreach (var row in rows)
        {
            writer.Write(row.Count);
            foreach (var (key, value) in row)
            {
                writer.Write(stringIndexMap[key]);
                writer.Write(MetaNumber.ParseInt(value));
            }
        }
    }

    public static List<Dictionary<string, string>> ReadSet(BinaryReader reader, IReadOnlyList<string> texts)
    {
        var rows = new List<Dictionary<string, string>>();
        for (int left = reader.ReadInt32(); left > 0; left--)
        {
            var row = new Dictionary<string, string>();
            for (int pairs = reader.ReadInt32(); pairs > 0; pairs--) row.Add(texts[reader.ReadInt32()], texts[reader.ReadInt32()]);
            rows.Add(row);
        }
        return rows;
    }

    public static void SkipSet(BinaryReader reader)
    {
        for (int left = reader.ReadInt32(); left > 0; left--) SkipDict(reader);
    }

    public static void SkipDict(BinaryReader reader)
    {
        int pairs = reader.ReadInt32();
        reader.BaseStream.Seek(8L * pairs, SeekOrigin.Current);
    }

    private static void WriteSheet(BinaryWriter writer, ReadOnlySpan<byte> sheet)
    {
        if (sheet.Length <= PackSheetsAbove)
        {
            writer.Write((byte)0);
            writer.Write(sheet.Length);
            writer.Write(sheet);
            return;
        }
        byte[] packed = LZ4Block.Pack(sheet, LZ4Level.L09_HC);
        writer.Write((byte)1);
        writer.Write(packed.Length);
        writer.Write(sheet.Length);
        writer.Write(packed);
    }
}
