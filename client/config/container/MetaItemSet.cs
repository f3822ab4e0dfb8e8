using System;
using System.Collections;
using System.Collections.Generic;
using Cinderhold;

namespace Selvane.Config;

/// <summary>A sheet of the table container. Its rows can be found by id if it was requested in delay mode.</summary>
public sealed class MetaItemSet(string name) : IMetaItemSet
{
    public const int START_OFFSET = MetaItemHelper.FIXED_START_OFFSET;

    public static bool RECORD_KEYS;

    private readonly string _name = name;
    private MetaKeyValueCollection _kvMap = null!;
    private int _iterRow;
    private MetaItemHelper _helper = null!;
    private Dictionary<string, int>? _idRowPosMap;
    private MetaKeyValueCollection? _current;
    private List<string> _propNames = [];
    private HashSet<string>? _usedKeys;
    private Dictionary<string, byte>? _usedKeysTypes;

    public string name => _name;
    public int totalCount => _helper.totalNum;
    public HashSet<string>? UsedKeys => _usedKeys;
    public Dictionary<string, byte>? UsedKeysTypes => _usedKeysTypes;
    public List<string> PropNames => _propNames;

    /// <summary>The current row; null before the first step and after the last.</summary>
    public IMetaKeyValueCollection Current => _current!;

    object IEnumerator.Current => Current;

    internal void Initialize(
        MetaItemHelper helper, string[] strs, int[] ints, long[] longs, float[] floats, double[] doubles, bool delayMode)
    {
        _helper = helper;
        _kvMap = new MetaKeyValueCollection(helper, strs, ints, longs, floats, doubles);
        _propNames = [.. _kvMap.GetPropNames()];
        if (delayMode) FindRowsById();
        if (RECORD_KEYS)
        {
            _usedKeys = [];
            _usedKeysTypes = [];
            _kvMap.RecordKeys();
        }
    }

    public Dictionary<string, byte> GetAllPropertyNameAndType()
    {
        var types = new Dictionary<string, byte>();
        int row = _helper.valRowStartPos;
        _helper.ResetToFirstValRow();
        for (int i = 0; i < totalCount; i++, _helper.MoveToNextRow())
        {
            for (int column = 0; _helper.ReadNextVal(out int raw); column++)
            {
                byte type = (byte)((uint)raw >> 29);
                if (type == MetaSerializeType.NULL) continue;
                string key = _propNames[column];
                types[key] = types.TryGetValue(key, out byte known) ? Merge(known, type) : type;
            }
        }
        _helper.ResetToValRowByPos(row);
        return types;
    }

    public IMetaKeyValueCollection? GetMetaPropsById(string id)
    {
        if (_idRowPosMap == null) throw new InvalidOperationException("请使用delayMode获取此对象");
        if (!_idRowPosMap.TryGetValue(id, out int pos)) return null;
        _helper.ResetToValRowByPos(pos);
        _kvMap.ReadRow();
        return _kvMap;
    }

    public bool HasMetaProps(string id) =>
        (_idRowPosMap ?? throw new InvalidOperationException("请在delayMode下调用")).ContainsKey(id);

    public void Dispose()
    {
        _kvMap.Dispose();
        _helper.Dispose();
        _current = null;
    }

    public bool MoveNext()
    {
        if (RECORD_KEYS && _current != null) CollectUsedKeys(_current);
        if (_iterRow >= totalCount)
        {
            _current = null;
            return false;
        }
        _current = _kvMap;
        _kvMap.ReadRow();
        _helper.MoveToNextRow();
        _iterRow++;
        return true;
    }

    public void Reset()
    {
        _iterRow = 0;
        _helper.ResetToFirstValRow();
        _current = null;
    }

    private void FindRowsById()
    {
        var rows = new Dictionary<string, int>(totalCount);
        int row = _helper.valRowStartPos;
        _helper.ResetToFirstValRow();
        for (int i = 0; i < totalCount; i++, _helper.MoveToNextRow())
        {
            _helper.ReadNextVal(out int id);
            rows.Add(_kvMap.GetStringByRawIndex(id), _helper.valRowStartPos);
        }
        _helper.ResetToValRowByPos(row);
        _idRowPosMap = rows;
    }

    private void CollectUsedKeys(MetaKeyValueCollection row)
    {
        if (_usedKeys == null || _usedKeysTypes == null || row.GetUsedKeys() is not { } keys) return;
        foreach (string key in keys)
            if (_usedKeys.Add(key)) _usedKeysTypes[key] = row.GetUsedKeyTypes()![key];
    }

    /// <summary>The smallest type that can hold values of both types. A float cannot hold every long.</summary>
    private static byte Merge(byte a, byte b)
    {
        if (a == b) return a;
        bool Either(byte type) => a == type || b == type;
        if (Either(MetaSerializeType.STRING)) return MetaSerializeType.STRING;
        if (Either(MetaSerializeType.DOUBLE)) return MetaSerializeType.DOUBLE;
        if (!Either(MetaSerializeType.FLOAT)) return MetaSerializeType.LONG;
        return Either(MetaSerializeType.LONG) ? MetaSerializeType.DOUBLE : MetaSerializeType.FLOAT;
    }
}
