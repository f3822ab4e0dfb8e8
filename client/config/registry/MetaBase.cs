using System;
using System.Collections.Generic;
using System.Globalization;
using Selvane.Config;

namespace Cinderhold;

/// <summary>
/// The common base of the record classes, which also stores all records of a class by id. A record class reads its columns and sets
/// its id in <see cref="UpdatePropertyFrom"/>; the name of its table is in <see cref="MetaManager"/>.
/// </summary>
public abstract class MetaBase<T> : IMeta
    where T : MetaBase<T>, new()
{
    private static Dictionary<string, T>? _metaMap;

    // GenerateMeta is called twice for each table: the first call builds the records, the second one runs the post step.
    private static bool isPost;
    private static bool IsNeedPostParse = true;
    private static bool isFirst = true;
    private static List<T>? list;

    private MetaKeyValueCollectionV2? _keyValueCollection;

    public virtual string id { get; set; } = "";

    public virtual MetaKeyValueCollectionV2? keyValueCollection
    {
        get => _keyValueCollection;
        set => _keyValueCollection = value;
    }

    /// <summary>All records, in the order of the table. The list is not a copy and must not be changed.</summary>
    public static List<T> array => list ??= _metaMap == null ? [] : [.. _metaMap.Values];

    public static void Init()
    {
        isPost = false;
        IsNeedPostParse = true;
        isFirst = true;
        _metaMap?.Clear();
        list = null;
    }

    public static void GenerateMeta(IMetaItemSet itemSet, bool delayMode)
    {
        if (!isPost)
        {
            isPost = true;
            DoGenerateMeta(itemSet, delayMode);
        }
        else if (IsNeedPostParse)
        {
            GenerateMetaPost(itemSet);
        }
    }

    public static void DoGenerateMeta(IMetaItemSet itemSet, bool delayMode)
    {
        if (_metaMap == null) _metaMap = new Dictionary<string, T>(itemSet.totalCount);
        else _metaMap.Clear();
        while (itemSet.MoveNext()) DoGenerateMetaV3(itemSet.Current);
    }

    public static void GenerateMetaPost(IMetaItemSet itemSet)
    {
        itemSet.Reset();
        while (itemSet.MoveNext())
        {
            var row = itemSet.Current;
            _metaMap![row.ReadString("id")!].UpdatePropertyFromPost(row);
        }
    }

    /// <summary>Builds a single record from a row.</summary>
    public static void DoGenerateMetaV3(IMetaKeyValueCollection row)
    {
        _metaMap ??= [];
        string id = row.ReadString("id")!;
        if (_metaMap.ContainsKey(id)) ClientConfig.addMetaError(typeof(T).FullName + " meta id " + id + " duplicated!找策划,id重复了");
        else AddMeta(id, row);
    }

    public static void GenerateMetaPostV3()
    {
        if (_metaMap == null) return;
        try
        {
            foreach (var record in _metaMap.Values) record.UpdatePropertyFromPost(null);
        }
        catch (Exception fault)
        {
            ClientConfig.addMetaError(typeof(T).FullName + " GenerateMetaPostV3 exception:" + fault.Message + " " + fault.StackTrace);
        }
    }

    public static void AddMeta(string id, IMetaKeyValueCollection row)
    {
        var record = new T();
        if (isFirst)
        {
            record.Reset();
            isFirst = false;
        }
        if (row is MetaKeyValueCollectionV2 lasting) record.keyValueCollection = lasting;
        record.UpdatePropertyFrom(row);
        _metaMap!.Add(id, record);
        list = null;
    }

    public static bool HasMeta(string? id) => !string.IsNullOrEmpty(id) && _metaMap != null && _metaMap.ContainsKey(id);

    public static T? GetMeta(string? id) => DoGetMeta(id, false);

    public static T? GetMeta(int id) => DoGetMeta(ToText(id), false);

    public static T? Get(string? id) => DoGetMeta(id, false);

    public static T? Get(int id) => DoGetMeta(ToText(id), false);

    // Labels and map objects request records thousands of times a frame, so the texts of small ids are cached.
    private static string ToText(int id) =>
        id is >= 0 and <= ushort.MaxValue ? CommonUtil.GetUnsignedShortIntString((ushort)id) : id.ToString(CultureInfo.InvariantCulture);

    public static T? DoGetMeta(string? id, bool logError)
    {
        if (string.IsNullOrEmpty(id))
        {
            string error = $" Trying to read is null or empty id from Meta [{typeof(T).Name}]  ";
            DebugLogger.LogError(error, "DoGetMeta", DebugLogger.PlatformOption.Editor, DebugLogger.RuntimeOption.None, DebugLogger.FormatOption.Full);
            OutputLogger.Error(error);
            return null;
        }
        if (_metaMap == null) return null;
        if (_metaMap.TryGetValue(id, out var record)) return record;
        if (logError) OutputLogger.Error($"Meta [{typeof(T).Name}] does not have an id: {id} ");
        return null;
    }

    public static int GetMetaTotalCount() => _metaMap?.Count ?? 0;

    public static IEnumerator<T> GetMetaEnumerator() => array.GetEnumerator();

    /// <summary>A cell of the row, for records that keep their row.</summary>
    public object? ReadByKey(string key) => _keyValueCollection!.ReadByKey(key);

    public virtual void UpdatePropertyFrom(IMetaKeyValueCollection row) => throw new NotImplementedException();

    public virtual void UpdatePropertyFromPost(IMetaKeyValueCollection? row)
    {
    }

    public virtual void Reset()
    {
    }
}
