using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text.Json;
using System.Xml.Linq;

namespace Cinderhold.Services;

/// <summary>A version of the packed content: its number, its files by name, and the list of its files.</summary>
public sealed class PublishedVersion
{
    public const string VersionFile = "Config/version.xml";

    private readonly Dictionary<string, string> _files = [];

    public PublishedVersion(string packedContent)
    {
        Number = (int)XDocument.Load(Path.Combine(packedContent, VersionFile)).Root!.Element("version")!.Attribute("value")!;
        var list = File.ReadAllBytes(Path.Combine(packedContent, "Config/Common/ResList.json"));
        foreach (var entry in JsonSerializer.Deserialize<ResList>(list)!.ListBundle_A)
            foreach (string folder in (ReadOnlySpan<string>)["Bundles", "Config/Common", ""])
                if (Path.Combine(packedContent, folder, Path.GetFileName(entry.Name)) is var file && File.Exists(file)) _files.TryAdd(entry.Name, file);

        var packed = new MemoryStream();
        using (var target = new GZipStream(packed, CompressionLevel.Fastest)) target.Write(list);
        List = packed.ToArray();
        ListDigest = Convert.ToHexStringLower(MD5.HashData(List));
    }

    public int Number { get; }
    /// <summary>The resource list, compressed with gzip.</summary>
    public byte[] List { get; }
    public string ListDigest { get; }

    /// <summary>Returns the path of a file; null if the resource list does not contain it.</summary>
    public string? Find(string name) => _files.GetValueOrDefault(name);
}
