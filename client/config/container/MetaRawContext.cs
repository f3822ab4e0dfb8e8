using System;
using System.Collections.Generic;
using System.IO;
using Cinderhold;

namespace Selvane.Config;

/// <summary>
/// An opened table container: the value pools shared by all sheets, and the position of each sheet. A sheet is created at its first
/// request and then kept.
/// </summary>
public sealed class MetaRawContext(
    string[] uniqueStrs, int[] uniqueInts, long[] uniqueLongs, float[] uniqueFloats, double[] uniqueDoubles,
    Dictionary<string, int> metaSetPosMap, byte[] buffer) : IDisposable
{
    private readonly Dictionary<string, int> _metaSetPosMap = metaSetPosMap;
    private readonly Dictionary<string, IMetaItemSet> _cache = [];
    private string[] _uniqueStrs = uniqueStrs;
    private int[] _uniqueInts = uniqueInts;
    private long[] _uniqueLongs = uniqueLongs;
    private float[] _uniqueFloats = uniqueFloats;
    private double[] _uniqueDoubles = uniqueDoubles;
    private byte[] _buffer = buffer;

    // Sheets that CheckSheet has already decompressed, until they are created.
    private readonly Dictionary<string, SheetBytes> _unpacked = [];

    private readonly record struct SheetBytes(byte[] Bytes, int Offset, int Length, bool IsBorrowed);

    /// <summary>Returns the sheet of this name, or null. The first request decides whether its rows can be found by id.</summary>
    public IMetaItemSet? GetMetaItemSet(string name, bool delayMode)
    {
        if (_cache.TryGetValue(name, out var known)) return known;
        if (!_metaSetPosMap.TryGetValue(name, out int position)) return null;

        var bytes = Open(name, position);
        if (delayMode && !bytes.IsBorrowed) bytes = bytes with { Bytes = bytes.Bytes.AsSpan(bytes.Offset, bytes.Length).ToArray(), Offset = 0 };
        var sheet = new MetaItemSet(name);
        var helper = new MetaItemHelper(bytes.Bytes, bytes.Offset, bytes.Length, bytes.IsBorrowed);
        sheet.Initialize(helper, _uniqueStrs, _uniqueInts, _uniqueLongs, _uniqueFloats, _uniqueDoubles, delayMode);
        _unpacked.Remove(name);
        _cache.Add(name, sheet);
        return sheet;
    }

    public List<string> GetAllMetaNames() => [.. _metaSetPosMap.Keys];

    /// <summary>Closes the container. Sheets that were already created remain usable.</summary>
    public void Dispose()
    {
        _metaSetPosMap.Clear();
        _unpacked.Clear();
        _uniqueStrs = [];
        _uniqueInts = [];
        _uniqueLongs = [];
        _uniqueFloats = [];
        _uniqueDoubles = [];
        _buffer = [];
    }

    /// <summary>
    /// Reads a sheet and throws when a count, an offset or a reference in it is wrong. Used before the tables in use are replaced.
    /// </summary>
    internal void CheckSheet(string name)
    {
        if (_cache.ContainsKey(name) || !_metaSetPosMap.TryGetValue(name, out int position)) return;
        var bytes = Open(name, position);
        if (bytes.IsBorrowed) _unpacked[name] = bytes;

        var sheet = bytes.Bytes.AsSpan(bytes.Offset, bytes.Length);
        int at = 0, rows = ReadInt(sheet, ref at, name), columns = ReadInt(sheet, ref at, name);
        at = 4; // The column names are stored like a row: their number, then their references.
        for (int row = 0; row < rows; row++)
        {
            int start = at, values = ReadInt(sheet, ref at, name);
            if (values < 0 || values > columns)
                throw Fault(name, start, $"expected a row of 0 to {columns} values, got {values}");
            for (int i = 0; i < values; i++)
            {
                uint raw = (uint)ReadInt(sheet, ref at, name);
                int index = (int)(raw & 0x1FFFFFFF), pool = row == 0 ? _uniqueStrs.Length : PoolLength(raw >> 29);
                if (index >= pool) throw Fault(name, at - 4, $"expected a value below {pool}, got {index}");
            }
        }
        if (rows < 1 || at != sheet.Length) throw Fault(name, at, $"expected {rows} rows in {sheet.Length} bytes");
    }

    /// <summary>Removes a damaged sheet.</summary>
    internal void Drop(string name) => _metaSetPosMap.Remove(name);

    private SheetBytes Open(string name, int position)
    {
        if (_unpacked.TryGetValue(name, out var ready)) return ready;
        bool packed = _buffer[position] == 1;
        int storedLength = ConfigFormatUtil.ReadInt32(_buffer, position + 1);
        if (!packed) return new SheetBytes(_buffer, position + 5, storedLength, false);

        // A sheet of 100,000 rows takes several megabytes and is read only once, so its memory comes from the shared pool.
        int rawLength = ConfigFormatUtil.ReadInt32(_buffer, position + 5);
        return new SheetBytes(LZ4Block.UnpackBorrowed(_buffer, position + 9, storedLength, rawLength), 0, rawLength, true);
    }

    private int PoolLength(uint type) => type switch
    {
        MetaSerializeType.STRING => _uniqueStrs.Length,
        MetaSerializeType.INT => _uniqueInts.Length,
        MetaSerializeType.LONG => _uniqueLongs.Length,
        MetaSerializeType.FLOAT => _uniqueFloats.Length,
        MetaSerializeType.DOUBLE => _uniqueDoubles.Length,
        _ => int.MaxValue,
    };

    private static int ReadInt(ReadOnlySpan<byte> sheet, ref int at, string name)
    {
        if (at > sheet.Length - 4) throw Fault(name, at, $"expected 4 more bytes, got {sheet.Length - at}");
        int value = BitConverter.ToInt32(sheet[at..]);
        at += 4;
        return value;
    }

    private static InvalidDataException Fault(string name, int at, string fault) => new($"sheet {name}, byte {at}: {fault}");
}
