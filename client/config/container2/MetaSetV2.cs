/*
 * Stores a sheet as a list of columns and a set of rows, which can be looked up by id or walked
 * through in order. The context reads a sheet with Deserialize, or with DeserializeV3 when a
 * handler takes the rows and none are kept; both begin with ReadHead, which fills the columns that
 * the rows need to decode their cells. For writing, columns are added before rows, and Serialize
 * writes the same layout that ReadHead and the rows expect. The walk keeps its position in the
 * sheet itself, so a sheet supports one walk at a time.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Selvane.Config;

namespace Cinderhold;

/// <summary>A sheet of the second container. Each row is an object of its own and can be kept.</summary>
public class MetaSetV2(string excelName) : IMetaItemSet
{
    public string excelName = excelName;
    public string typeName = "";

    /// <summary>
    /// This list and the next two run in parallel: the same index means the same column in each.
    /// </summary>
    private readonly List<string> _propNames = [];
    private readonly List<byte> _propTypes = [];
    private readonly List<byte> _propSaveTypes = [];
    /// <summary>
    /// Holds the save type of each column, not its type in memory.
    /// </summary>
    private readonly Dictionary<string, byte> _propTypeMap = [];
    /// <summary>
    /// Keeps the order of the rows for MoveNext; each id in it has a row in _map.
    /// </summary>
    private readonly List<string> _ids = [];
    private readonly Dictionary<string, MetaKeyValueCollectionV2> _map = [];
    private MetaKeyValueCollectionV2? _current;
    private int _currentIndex;

    public string name => excelName;
    public int totalCount => _map.Count;
    public List<string> PropNames => _propNames;
    public HashSet<string> UsedKeys => throw new NotImplementedException();
    public Dictionary<string, byte> UsedKeysTypes => throw new NotImplementedException();
    public IMetaKeyValueCollection Current => _current!;
    object IEnumerator.Current => Current;

    /// <summary>
    /// A text column stored as numbers is reported with the numeric type: 11 becomes 1, INT, and 14
    /// becomes 4, DOUBLE. Other save types are passed on unchanged.
    /// </summary>
    public Dictionary<string, byte> GetAllPropertyNameAndType() =>
        _propTypeMap.ToDictionary(column => column.Key, column => IsNumberText(column.Value) ? (byte)(column.Value - 10) : column.Value);

    public IMetaKeyValueCollection GetMetaPropsById(string id) => _map[id];

    public bool HasMetaProps(string id) => _map.ContainsKey(id);

    /// <summary>
    /// Releases no rows, so the sheet can still be used afterwards.
    /// </summary>
    public void Dispose() => GC.SuppressFinalize(this);

    /// <summary>
    /// After the last row Current is null and further calls return false, until Reset starts a new
    /// walk.
    /// </summary>
    public bool MoveNext()
    {
        _current = _currentIndex < _ids.Count ? _map[_ids[_currentIndex++]] : null;
        return _current != null;
    }

    public void Reset()
    {
        _currentIndex = 0;
        _current = null;
    }

    internal static bool IsNumberText(byte saveType) =>
        saveType is >= MetaSerializeTypeV2.STRING_INT and <= MetaSerializeTypeV2.STRING_DOUBLE;

    internal int ColumnCount => _propNames.Count;

    internal (string Name, byte Type, byte SaveType) Column(int index) => (_propNames[index], _propTypes[index], _propSaveTypes[index]);

    internal bool TryGetSaveType(string column, out byte saveType) => _propTypeMap.TryGetValue(column, out saveType);

    internal void AddColumn(string column, byte type, byte saveType)
    {
        // Comes first because it throws for a repeated column name, before the parallel lists
        // could get out of step.
        _propTypeMap.Add(column, saveType);
        _propNames.Add(column);
        _propTypes.Add(type);
        _propSaveTypes.Add(saveType);
    }

    /// <summary>Adds a row by its id. A later row with the same id replaces the earlier one.</summary>
    internal void SetRow(MetaKeyValueCollectionV2 row)
    {
        // A replaced row keeps the place of the earlier one in the order.
        if (!_map.ContainsKey(row.id)) _ids.Add(row.id);
        _map[row.id] = row;
    }

    internal void Deserialize(MetaRawContextV2 context, ConfigReader reader)
    {
        for (int left = ReadHead(context, reader); left > 0; left--)
        {
            var row = new MetaKeyValueCollectionV2(this);
            row.Deserialize(context, reader);
            // Unlike SetRow, this throws when an id occurs twice in the data.
            _map.Add(row.id, row);
            _ids.Add(row.id);
        }
    }

    internal void DeserializeV3(MetaRawContextV2 context, ConfigReader reader, Action<MetaKeyValueCollectionV2> handler)
    {
        var row = new MetaKeyValueCollectionV2(this);
        for (int left = ReadHead(context, reader); left > 0; left--)
        {
            row.Deserialize(context, reader);
            // The next pass overwrites this row, so a handler must copy whatever it wants to keep.
            handler(row);
        }
    }

    /// <summary>
    /// Builds the block in memory because its length has to be written in front of it.
    /// </summary>
    public byte[] Serialize(MetaRawContextV2 context)
    {
        var block = new MemoryStream();
        Serialize(context, new BinaryWriter(block));
        return block.ToArray();
    }

    public void Serialize(MetaRawContextV2 context, BinaryWriter writer)
    {
        writer.Write(typeName);
        writer.Write(excelName);
        writer.Write(ColumnCount);
        for (int i = 0; i < ColumnCount; i++)
        {
            // Adds the name to the shared pool, which is why the pool can be written only after
            // the sheets.
            writer.Write(context.WriteString(_propNames[i]));
            writer.Write(_propTypes[i]);
            writer.Write(_propSaveTypes[i]);
        }
        writer.Write(_map.Count);
        foreach (var row in _map.Values) row.Serialize(context, writer);
    }

    private int ReadHead(MetaRawContextV2 context, ConfigReader reader)
    {
        typeName = reader.ReadText();
        excelName = reader.ReadText();
        // A column takes 6 bytes: 4 for the index of its name, then its type and its save type. C#
        // evaluates arguments from left to right, which matches the order in Serialize.
        for (int left = reader.ReadCount(6, "columns"); left > 0; left--)
            AddColumn(context.ReadString(reader.ReadInt32()), reader.ReadByte(), reader.ReadByte());
        return reader.ReadCount(6, "rows"); // an id of 4 bytes, the tag's length, and the tag
    }
}
