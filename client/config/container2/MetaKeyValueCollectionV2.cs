/*
 * Holds one row of a sheet as a map from column name to boxed value, and converts between that map
 * and the row's stored bytes. The stored form is the id, a bitmap of the omitted cells, and then
 * the other cells in column order; Serialize and Deserialize must agree on it. Column names and
 * types come from the owning sheet, which must have its columns before either runs, and texts are
 * exchanged with the context as indexes into its pool. The typed readers convert at each call and
 * fall back to a default where the map has no entry.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using Selvane.Config;

namespace Cinderhold;

/// <summary>A row of the second container. Cells with their column's default value are omitted.</summary>
public class MetaKeyValueCollectionV2(MetaSetV2 metaSet) : IMetaKeyValueCollection
{
    public string id = "";
    /// <summary>
    /// One bit per column, set when the cell has its default value and is not stored. Column 10 is
    /// bit 2 of byte 1, so its mask is 4.
    /// </summary>
    public byte[] valueTag = [];
    public MetaSetV2 metaSet = metaSet;
    public readonly Dictionary<string, object?> keyValueMap = [];

    public string? ReadString(string key) => ReadString(key, "");
    public int ReadInt(string key) => ReadInt(key, 0);
    public long ReadLong(string key) => ReadLong(key, 0);
    public float ReadFloat(string key) => ReadFloat(key, 0);
    public double ReadDouble(string key) => ReadDouble(key, 0);

    public string? ReadString(string key, string? defaultVal)
    {
        if (keyValueMap.TryGetValue(key, out object? value)) return ToText(value);
        // A number text equal to zero is omitted when written, so its absence reads back as "0",
        // even if the caller passes another default.
        return metaSet.TryGetSaveType(key, out byte saveType) && MetaSetV2.IsNumberText(saveType) ? "0" : defaultVal;
    }

    // Unlike rows of the first container, this rounds to the nearest whole number and throws for a text that is not a number.
    public int ReadInt(string key, int defaultVal) => Read(key, defaultVal, "int value error with meta:", Convert.ToInt32);
    public long ReadLong(string key, long defaultVal) => Read(key, defaultVal, "long value error with meta:", Convert.ToInt64);
    public float ReadFloat(string key, float defaultVal) => Read(key, defaultVal, "float value error with meta:", Convert.ToSingle);
    public double ReadDouble(string key, double defaultVal) => Read(key, defaultVal, "double value error with meta:", Convert.ToDouble);

    /// <summary>
    /// Unlike the typed readers, this throws KeyNotFoundException for a cell that was omitted as a
    /// default.
    /// </summary>
    public object? ReadByKey(string key) => keyValueMap[key];

    public Dictionary<string, string?> AllToDictionary() => keyValueMap.ToDictionary(cell => cell.Key, cell => ToText(cell.Value));

    public HashSet<string> GetUsedKeys() => throw new NotImplementedException();

    /// <summary>
    /// Also false for a column that the sheet has, if this row's cell was omitted.
    /// </summary>
    public bool ContainsKey(string key) => keyValueMap.ContainsKey(key);

    internal void Deserialize(MetaRawContextV2 context, ConfigReader reader)
    {
        // DeserializeV3 refills one object for each row. Without this, a cell omitted in the next
        // row would keep the value of the previous one.
        keyValueMap.Clear();
        keyValueMap.EnsureCapacity(metaSet.ColumnCount);
        id = ReadId(context, reader);
        valueTag = new byte[reader.ReadByte()];
        for (int i = 0; i < valueTag.Length; i++) valueTag[i] = reader.ReadByte();
        keyValueMap["id"] = id;
        // Column 0 has already been read as the id, so the cells start at column 1, and bit 0 of
        // the tag is not consulted.
        for (int i = 1; i < metaSet.ColumnCount; i++)
        {
            if ((valueTag[i / 8] & (1 << (i % 8))) != 0) continue;
            var (name, type, saveType) = metaSet.Column(i);
            // A column of an array type takes no bytes here; it yields null and gets no entry in
            // the map.
            object? value = MetaSerializeTypeV2.Stored(type, saveType) switch
            {
                MetaSerializeTypeV2.STRING => context.ReadString(reader.ReadInt32()),
                MetaSerializeTypeV2.INT => reader.ReadInt32(),
                MetaSerializeTypeV2.LONG => reader.ReadInt64(),
                MetaSerializeTypeV2.FLOAT => reader.ReadSingle(),
                MetaSerializeTypeV2.DOUBLE => reader.ReadDouble(),
                _ => null,
            };
            if (value != null) keyValueMap[name] = value;
        }
    }

    public void Serialize(MetaRawContextV2 context, BinaryWriter writer)
    {
        // Only whole-number ids are stored as numbers. An id column with save type 13 or 14 takes
        // the default branch and is stored as a text index; ReadId makes the same choice.
        switch (IdSaveType())
        {
            case MetaSerializeTypeV2.STRING_INT: writer.Write(MetaNumber.ParseInt(id)); break;
            case MetaSerializeTypeV2.STRING_LONG: writer.Write(MetaNumber.ParseLong(id)); break;
            default: writer.Write(context.WriteString(id)); break;
        }

        // Rounds up to whole bytes: 8 columns need 7 / 8 + 1 = 1 byte, 9 columns need 8 / 8 + 1 =
        // 2. The length is written as one byte, which has room for 255 bytes, or 2040 columns.
        valueTag = new byte[(metaSet.ColumnCount - 1) / 8 + 1];
        for (int i = 0; i < metaSet.ColumnCount; i++)
            if (IsDefault(i)) valueTag[i / 8] |= (byte)(1 << (i % 8));
        writer.Write((byte)valueTag.Length);
        writer.Write(valueTag);

        for (int i = 1; i < metaSet.ColumnCount; i++)
        {
            if ((valueTag[i / 8] & (1 << (i % 8))) != 0) continue;
            var (name, type, saveType) = metaSet.Column(i);
            object? value = keyValueMap[name];
            switch (MetaSerializeTypeV2.Stored(type, saveType))
            {
                case MetaSerializeTypeV2.STRING: writer.Write(context.WriteString((string?)value)); break;
                case MetaSerializeTypeV2.INT: writer.Write(Convert.ToInt32(value, CultureInfo.InvariantCulture)); break;
                case MetaSerializeTypeV2.LONG: writer.Write(Convert.ToInt64(value, CultureInfo.InvariantCulture)); break;
                case MetaSerializeTypeV2.FLOAT: writer.Write(Convert.ToSingle(value, CultureInfo.InvariantCulture)); break;
                case MetaSerializeTypeV2.DOUBLE: writer.Write(Convert.ToDouble(value, CultureInfo.InvariantCulture)); break;
            }
        }
    }

    private string ReadId(MetaRawContextV2 context, ConfigReader reader) => IdSaveType() switch
    {
        MetaSerializeTypeV2.STRING_INT => MetaNumber.ToText(reader.ReadInt32()),
        MetaSerializeTypeV2.STRING_LONG => MetaNumber.ToText(reader.ReadInt64()),
        _ => context.ReadString(reader.ReadInt32()),
    };

    private byte IdSaveType() =>
        metaSet.ColumnCount > 0 && metaSet.Column(0) is { Name: "id" } column ? column.SaveType : MetaSerializeTypeV2.STRING;

    /// <summary>
    /// Convert turns null into 0, so a missing number counts as a default. An empty text would
    /// throw FormatException in a numeric column; ExportPerMeta avoids this by choosing a numeric
    /// save type only if no text in the column is empty.
    /// </summary>
    private bool IsDefault(int index)
    {
        var (name, _, saveType) = metaSet.Column(index);
        object? value = keyValueMap.GetValueOrDefault(name);
        return saveType switch
        {
            MetaSerializeTypeV2.STRING => value is null or "",
            MetaSerializeTypeV2.INT or MetaSerializeTypeV2.STRING_INT => Convert.ToInt32(value, CultureInfo.InvariantCulture) == 0,
            MetaSerializeTypeV2.LONG or MetaSerializeTypeV2.STRING_LONG => Convert.ToInt64(value, CultureInfo.InvariantCulture) == 0,
            MetaSerializeTypeV2.FLOAT or MetaSerializeTypeV2.STRING_FLOAT => Convert.ToSingle(value, CultureInfo.InvariantCulture) == 0,
            MetaSerializeTypeV2.DOUBLE or MetaSerializeTypeV2.STRING_DOUBLE => Convert.ToDouble(value, CultureInfo.InvariantCulture) == 0,
            _ => false,
        };
    }

    /// <summary>
    /// The invariant culture makes "1.5" read the same on every system. Convert rounds halves to
    /// the even number, so a stored float of 2.5 read as an int gives 2, and 3.5 gives 4.
    /// </summary>
    private T Read<T>(string key, T defaultVal, string error, Func<object?, IFormatProvider?, T> convert)
    {
        if (!keyValueMap.TryGetValue(key, out object? value)) return defaultVal;
        if (metaSet.TryGetSaveType(key, out byte saveType) && saveType > MetaSerializeTypeV2.STRING_DOUBLE)
            throw new InvalidDataException(error + metaSet.excelName + " id:" + id + " value:" + ToText(value));
        return convert(value, CultureInfo.InvariantCulture);
    }

    private static string? ToText(object? value) => value switch
    {
        int number => MetaNumber.ToText(number),
        long number => MetaNumber.ToText(number),
        float number => MetaNumber.ToText(number),
        double number => MetaNumber.ToText(number),
        _ => (string?)value,
    };
}
