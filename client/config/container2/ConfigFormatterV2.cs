using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Linq;
using Cinderhold;

namespace Selvane.Config;

/// <summary>
/// Reads and writes the second table container. It is smaller than the first, since default values are omitted and numeric texts
/// are stored as numbers, and it can be read by several threads.
/// </summary>
public static class ConfigFormatterV2
{
    // Five letters and the decompressed length of the data that follows.
    private const int HeadLength = 9;

    public static MetaRawContextV2 DeserializeMeta(byte[] metaRaw) => DeserializeMetaThread(false, metaRaw, null)!;

    /// <summary>Reads the tables with several threads. The last one calls back with the result and must not be blocked.</summary>
    public static void DeserializeMetaThread(byte[] metaRaw, Action<MetaRawContextV2> callback) =>
        DeserializeMetaThread(true, metaRaw, callback);

    public static MetaRawContextV2? DeserializeMetaThread(bool useThread, byte[] metaRaw, Action<MetaRawContextV2>? finishCallback) =>
        DeserializeMetaThreadWithUncompressData(useThread, Unpack(metaRaw), finishCallback);

    public static MetaRawContextV2? DeserializeMetaThreadWithUncompressData(
        bool useThread, byte[] payload, Action<MetaRawContextV2>? finishCallback)
    {
        var context = new MetaRawContextV2();
        if (useThread)
        {
            context.DeserializeThread(payload, () => finishCallback?.Invoke(context));
            return null;
        }
        context.Deserialize(payload);
        return context;
    }

    /// <summary>
    /// Passes each row of the sheets that have a handler to that handler, without storing it. All rows share one object.
    /// </summary>
    public static MetaRawContextV2 DeserializeV3(byte[] payload, IReadOnlyDictionary<string, Action<MetaKeyValueCollectionV2>> metaHandlers)
    {
        var context = new MetaRawContextV2();
        context.DeserializeV3(payload, metaHandlers);
        return context;
    }

    /// <summary>Writes the designers' tables. The types are decided as in <see cref="ConfigFormatter.SerializeMeta"/>.</summary>
    public static void SerializeMeta(
        Stream outStream,
        IReadOnlyDictionary<string, string?[][]> metaSets,
        IReadOnlyDictionary<string, Dictionary<string, int>>? metaPropTypeMap)
    {
        var first = new MemoryStream();
        ConfigFormatter.SerializeMeta(first, metaSets, metaPropTypeMap);
        var rawContext = ConfigFormatter.DeserializeMeta(first.ToArray());

        var context = new MetaRawContextV2();
        context.ExportPrepare();
        foreach (string name in rawContext.GetAllMetaNames()) context.AddMeta(name, ExportPerMeta(rawContext, name));
        var payload = new MemoryStream();
        context.Serialize(new BinaryWriter(payload));

        var file = new MemoryStream();
        file.Write("qvh10"u8);
        file.Write(BitConverter.GetBytes((int)payload.Length));
        using (var gzip = new GZipStream(file, CompressionLevel.Optimal, leaveOpen: true)) payload.WriteTo(gzip);
        outStream.Write(file.GetBuffer(), 0, (int)file.Length);
    }

    /// <summary>
    /// Converts a sheet of the first container: empty columns are removed, the id comes first, and each column is stored as the
    /// first numeric type that fits all its texts.
    /// </summary>
    public static MetaSetV2 ExportPerMeta(MetaRawContext rawContext, string key)
    {
        var sheet = rawContext.GetMetaItemSet(key, false)!;
        var names = new List<string>(sheet.PropNames);
        names.Remove("id");
        names.Insert(0, "id");

        var filled = new HashSet<string>();
        foreach (var row in Rows(sheet)) filled.UnionWith(names.Where(name => !string.IsNullOrEmpty(row.ReadString(name))));
        names.RemoveAll(name => !filled.Contains(name));

        var candidates = names.ToDictionary(name => name, _ => new List<byte> { 11, 12, 13, 14 });
        foreach (var row in Rows(sheet))
            foreach (var (name, types) in candidates)
                if (types.Count > 0) types.RemoveAll(type => !IsStoredAs(type, row.ReadString(name)));

        var result = new MetaSetV2(key);
        foreach (string name in names) result.AddColumn(name, MetaSerializeTypeV2.STRING, candidates[name].FirstOrDefault());
        foreach (var row in Rows(sheet))
        {
            var copy = new MetaKeyValueCollectionV2(result) { id = row.ReadString("id")! };
            foreach (string name in names) copy.keyValueMap[name] = row.ReadString(name);
            result.SetRow(copy);
        }
        return result;
    }

    private static IEnumerable<IMetaKeyValueCollection> Rows(IMetaItemSet sheet)
    {
        for (sheet.Reset(); sheet.MoveNext();) yield return sheet.Current;
    }

    private static bool IsStoredAs(byte saveType, string? text) => !string.IsNullOrEmpty(text) && saveType switch
    {
        MetaSerializeTypeV2.STRING_INT => MetaNumber.IsInt(text),
        MetaSerializeTypeV2.STRING_LONG => MetaNumber.IsLong(text),
        MetaSerializeTypeV2.STRING_FLOAT => MetaNumber.IsFloat(text),
        _ => MetaNumber.IsDouble(text),
    };

    private static byte[] Unpack(byte[] metaRaw)
    {
        int length = ConfigFormatUtil.ReadInt32(metaRaw, 5);

        // Deflate compresses 1032 bytes into one at best. A greater length is invalid, and no memory is allocated for it.
        if (length < 0 || length > (metaRaw.Length - HeadLength) * 1032L)
            throw new InvalidDataException($"second table container, byte 5: expected at most {(metaRaw.Length - HeadLength) * 1032L} bytes, got {length}");
        var payload = new byte[length];
        using var gzip = new GZipStream(new MemoryStream(metaRaw, HeadLength, metaRaw.Length - HeadLength), CompressionMode.Decompress);
        gzip.ReadAtLeast(payload, length, throwOnEndOfStream: false);
        return payload;
    }
}
