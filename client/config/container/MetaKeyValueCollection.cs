using System;
using System.Collections.Generic;
using Cinderhold;

namespace Selvane.Config;

/// <summary>The row of a <see cref="MetaItemSet"/>. All rows share one object, which each step fills again.</summary>
public sealed class MetaKeyValueCollection : IMetaKeyValueCollection, IDisposable
{
    private const int IndexMask = 0x1FFFFFFF;

    private string[] _uniqueStrs;
    private int[] _uniqueInts;
    private long[] _uniqueLongs;
    private float[] _uniqueFloats;
    private double[] _uniqueDoubles;
    private readonly Dictionary<string, int> _propNameIndexMap;
    private readonly List<string> _propNames;
    private readonly MetaItemHelper _helper;
    private readonly int[] _propVals;
    private int _valCount;
    private HashSet<string>? _usedKeys;
    private Dictionary<string, byte>? _usedKeyTypes;

    // A record reads the same columns of every row in the same order, with the same key objects. So the n-th access to a row first
    // tries the column of the n-th access to the previous row; the map is used only if that fails. With up to 50,000 rows of 34
    // columns, this takes most of the time in which a start-up reads the tables.
    private readonly (string? Key, int Column)[] _lastReads;
    private int _reads;

    internal MetaKeyValueCollection(MetaItemHelper helper, string[] strs, int[] ints, long[] longs, float[] floats, double[] doubles)
    {
        _helper = helper;
        _uniqueStrs = strs;
        _uniqueInts = ints;
        _uniqueLongs = longs;
        _uniqueFloats = floats;
        _uniqueDoubles = doubles;
        int columns = helper.propNameNum;
        _propNameIndexMap = new Dictionary<string, int>(columns);
        _propNames = new List<string>(columns);
        _propVals = new int[columns];
        _lastReads = new (string?, int)[2 * columns];
        for (int i = 0; i < columns; i++)
        {
            string name = GetStringByRawIndex(helper.GetPropNameAt(i));
            _propNameIndexMap.Add(name, i);
            _propNames.Add(name);
        }
    }

    public string? ReadString(string key) => ReadString(key, null);
    public int ReadInt(string key) => ReadInt(key, 0);
    public long ReadLong(string key) => ReadLong(key, 0);
    public float ReadFloat(string key) => ReadFloat(key, 0);
    public double ReadDouble(string key) => ReadDouble(key, 0);

    public string? ReadString(string key, string? defaultVal)
    {
        uint raw = FindCell(key);
        return Type(raw) == MetaSerializeType.STRING ? _uniqueStrs[Index(raw)] : ToText(raw, defaultVal);
    }

    public int ReadInt(string key, int defaultVal)
    {
        uint raw = FindCell(key);
        return Type(raw) == MetaSerializeType.INT ? _uniqueInts[Index(raw)] : ToInt(raw, defaultVal);
    }

    public long ReadLong(string key, long defaultVal)
    {
        uint raw = FindCell(key);
        return Type(raw) == MetaSerializeType.LONG ? _uniqueLongs[Index(raw)] : ToLong(raw, defaultVal);
    }

    public float ReadFloat(string key, float defaultVal)
    {
        uint raw = FindCell(key);
        return Type(raw) == MetaSerializeType.FLOAT ? _uniqueFloats[Index(raw)] : ToFloat(raw, defaultVal);
    }

    public double ReadDouble(string key, double defaultVal)
    {
        uint raw = FindCell(key);
        return Type(raw) == MetaSerializeType.DOUBLE ? _uniqueDoubles[Index(raw)] : ToDouble(raw, defaultVal);
    }

    /// <summary>Returns all cells as texts, without empty ones.</summary>
    public Dictionary<string, string?> AllToDictionary()
    {
        var cells = new Dictionary<string, string?>(_valCount);
        for (int i = 0; i < _valCount; i++)
        {
            uint raw = (uint)_propVals[i];
            if (Type(raw) != MetaSerializeType.NULL) cells[_propNames[i]] = ToText(raw, null);
        }
        return cells;
    }

    public HashSet<string>? GetUsedKeys() => _usedKeys;

    public bool ContainsKey(string key) => _propNameIndexMap.TryGetValue(key, out int column) && column < _valCount;

    public List<string> GetPropNames() => _propNames;

    public Dictionary<string, byte>? GetUsedKeyTypes() => _usedKeyTypes;

    public string GetStringByRawIndex(int raw) => _uniqueStrs[raw & IndexMask];

    public void Dispose()
    {
        _propNameIndexMap.Clear();
        _propNames.Clear();
        _valCount = 0;
        _reads = _lastReads.Length;
        _uniqueStrs = [];
        _uniqueInts = [];
        _uniqueLongs = [];
        _uniqueFloats = [];
        _uniqueDoubles = [];
    }

    internal void RecordKeys()
    {
        _usedKeys = [];
        _usedKeyTypes = [];
    }

    /// <summary>Takes over the values of the sheet's current row.</summary>
    internal void ReadRow()
    {
        _helper.FillAllVals(_propVals);
        _valCount = _helper.valCount;
        _reads = 0;
    }

    private static int Type(uint raw) => (int)(raw >> 29);

    private static int Index(uint raw) => (int)(raw & IndexMask);

    /// <summary>The raw value of a cell; "no value" when the sheet lacks the column or the row is shorter.</summary>
    private uint FindCell(string key)
    {
        var reads = _lastReads;
        int read = _reads++, column;
        if ((uint)read < (uint)reads.Length && ReferenceEquals(reads[read].Key, key))
        {
            column = reads[read].Column;
        }
        else
        {
            column = FindColumn(key);
            if ((uint)read < (uint)reads.Length) reads[read] = (key, column);
        }
        int[] values = _propVals;
        return (uint)column < (uint)_valCount && (uint)column < (uint)values.Length ? (uint)values[column] : uint.MaxValue;
    }

    private int FindColumn(string key) => _propNameIndexMap.TryGetValue(key, out int column) ? column : int.MaxValue;

    // Converts a cell of another type: texts are parsed, and fractions are truncated.
    private int ToInt(uint raw, int defaultVal) => Type(raw) switch
    {
        MetaSerializeType.STRING => MetaNumber.TryParse(_uniqueStrs[Index(raw)], out int value) ? value : defaultVal,
        MetaSerializeType.LONG => checked((int)_uniqueLongs[Index(raw)]),
        MetaSerializeType.FLOAT => (int)_uniqueFloats[Index(raw)],
        MetaSerializeType.DOUBLE => (int)_uniqueDoubles[Index(raw)],
        _ => defaultVal,
    };

    private long ToLong(uint raw, long defaultVal) => Type(raw) switch
    {
        MetaSerializeType.STRING => MetaNumber.TryParse(_uniqueStrs[Index(raw)], out long value) ? value : defaultVal,
        MetaSerializeType.INT => _uniqueInts[Index(raw)],
        MetaSerializeType.FLOAT => (long)_uniqueFloats[Index(raw)],
        MetaSerializeType.DOUBLE => (long)_uniqueDoubles[Index(raw)],
        _ => defaultVal,
    };

    private float ToFloat(uint raw, float defaultVal) => Type(raw) switch
    {
        MetaSerializeType.STRING => MetaNumber.TryParse(_uniqueStrs[Index(raw)], out float value) ? value : defaultVal,
        MetaSerializeType.INT => _uniqueInts[Index(raw)],
        MetaSerializeType.LONG => _uniqueLongs[Index(raw)],
        MetaSerializeType.DOUBLE => (float)_uniqueDoubles[Index(raw)],
        _ => defaultVal,
    };

    private double ToDouble(uint raw, double defaultVal) => Type(raw) switch
    {
        MetaSerializeType.STRING => MetaNumber.TryParse(_uniqueStrs[Index(raw)], out double value) ? value : defaultVal,
        MetaSerializeType.INT => _uniqueInts[Index(raw)],
        MetaSerializeType.LONG => _uniqueLongs[Index(raw)],
        MetaSerializeType.FLOAT => _uniqueFloats[Index(raw)],
        _ => defaultVal,
    };

    private string? ToText(uint raw, string? defaultVal) => Type(raw) switch
    {
        MetaSerializeType.STRING => _uniqueStrs[Index(raw)],
        MetaSerializeType.INT => MetaNumber.ToText(_uniqueInts[Index(raw)]),
        MetaSerializeType.LONG => MetaNumber.ToText(_uniqueLongs[Index(raw)]),
        MetaSerializeType.FLOAT => MetaNumber.ToText(_uniqueFloats[Index(raw)]),
        MetaSerializeType.DOUBLE => MetaNumber.ToText(_uniqueDoubles[Index(raw)]),
        _ => defaultVal,
    };
}
