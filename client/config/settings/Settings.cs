using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Selvane.Config;

namespace Cinderhold;

/// <summary>
/// Numbers and switches for balancing the game, read from a table of names and values. To add one, declare a field with
/// <see cref="SettingAttribute"/>; values that need parsing are read in <see cref="ReadStructured"/>.
/// </summary>
public static partial class Settings
{
    private const string Table = "Setting_XQB";

    private static readonly (FieldInfo Field, SettingAttribute Setting)[] _plainSettings =
    [
        .. from field in typeof(Settings).GetFields()
           let setting = field.GetCustomAttribute<SettingAttribute>()
           where setting != null
           select (field, setting),
    ];

    private static readonly Dictionary<string, string> properties = [];
    private static readonly HashSet<string> _readNames = [];

    public static void Init()
    {
        properties.Clear();
        _size = null;
    }

    public static void GenerateMeta(IMetaItemSet itemSet, bool delayMode)
    {
        ProcessOriginalSettingData(itemSet);
        GenerateMetaPostV3();
    }

    /// <summary>Reads the rows from the sheet's current position to its end. A second call after the end adds nothing.</summary>
    public static Dictionary<string, string> ProcessOriginalSettingData(IMetaItemSet rows)
    {
        while (rows.MoveNext())
            if (TryReadRow(rows.Current, out string name, out string value)) properties.Add(name, value);
        return properties;
    }

    public static void DoGenerateMetaV3(IMetaKeyValueCollection row)
    {
        if (TryReadRow(row, out string name, out string value) && !properties.TryAdd(name, value))
            ClientConfig.addMetaError("Setting has repeate key:" + name + " !找策划,id重复了");
    }

    /// <summary>
    /// Converts the texts to the fields. It stops at the first invalid text, so plain settings, which rarely fail, come first.
    /// </summary>
    public static void GenerateMetaPostV3()
    {
        foreach (var (field, setting) in _plainSettings) field.SetValue(null, Read(field.FieldType, setting.Key ?? field.Name, setting));
        ReadStructured();
    }

    /// <summary>The names in the table that no field uses, which are probably misspelt.</summary>
    public static IEnumerable<string> GetUnreadNames() => properties.Keys.Except(_readNames);

    private static bool TryReadRow(IMetaKeyValueCollection row, out string name, out string value)
    {
        name = row.ReadString("name") ?? "";
        value = row.ReadString("value") ?? "";
        return name != "" && value != "";
    }

    private static object? Read(Type type, string key, SettingAttribute setting)
    {
        if (type == typeof(int)) return Int(key, (int)setting.Default);
        if (type == typeof(float)) return Float(key, (float)setting.Default);
        if (type == typeof(long)) return Long(key);
        string? text = Text(key);
        if (type == typeof(string)) return text;
        if (type == typeof(IVisibleCondition[])) return GetVisibleConditions(text);
        if (type == typeof(int[])) return CommonUtil.SplitStringToIntArray(text, setting.Separator);
        if (type == typeof(float[])) return CommonUtil.SplitStringToFloatArray(text, setting.Separator);
        if (type == typeof(string[])) return CommonUtil.SplitString(text, setting.Separator);
        if (type == typeof(List<string>)) return CommonUtil.SplitStrToList(text, setting.Separator);
        throw new NotSupportedException($"setting {key}: no reader for {type}");
    }

    private static string? Text(string key)
    {
        _readNames.Add(key);
        return properties.GetValueOrDefault(key);
    }

    private static string Required(string key) =>
        Text(key) ?? throw new KeyNotFoundException($"{Table}: expected the setting '{key}', but the table lacks it");

    private static int Int(string key, int otherwise) => MetaNumber.TryParse(Text(key), out int value) ? value : otherwise;

    private static long Long(string key) => MetaNumber.TryParse(Text(key), out long value) ? value : -1;

    private static float Float(string key, float otherwise) =>
        MetaNumber.TryParse(Text(key), out float value) ? value : otherwise;
}
