using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;

namespace Cinderhold.Engine;

/// <summary>Writes assets into a packed file, the main one first.</summary>
public sealed class PackedFileBuilder
{
    private readonly Dictionary<string, int> _strings = [];
    private readonly List<(string Type, string Name, PackedWriter Data)> _assets = [];

    /// <summary>All texts of the file, including the names of the packed files that it refers to.</summary>
    public IReadOnlyCollection<string> Strings => _strings.Keys;

    public bool IsEmpty => _assets.Count == 0;

    /// <summary>Returns the file for a source that could not be packed. The game logs the fault and shows a stand-in.</summary>
    public static byte[] Broken(string fault) => [.. PackedFile.Lead, .. PackedFile.FaultMark, .. Encoding.UTF8.GetBytes(fault)];

    /// <summary>Adds an asset. The caller writes its data into the returned writer.</summary>
    /// <param name="type">The bare name of one of the engine's own types, or "Space.Name, Assembly" for any other.</param>
    public PackedWriter Add(string type, string name)
    {
        var data = new PackedWriter(_strings);
        _assets.Add((type, name, data));
        return data;
    }

    public byte[] ToArray(string name)
    {
        var file = new PackedWriter();
        file.WriteBytes(PackedFile.Lead);
        file.WriteBytes(PackedFile.Mark);
        file.WriteText(name);
        file.WriteCount(_strings.Count);
        foreach (var text in _strings.OrderBy(s => s.Value)) file.WriteText(text.Key);
        file.WriteCount(_assets.Count);
        foreach (var (type, asset, data) in _assets)
        {
            file.WriteText(type);
            file.WriteText(asset);
            file.WriteCount(data.Bytes.Length);
        }
        foreach (var (_, _, data) in _assets) file.WriteBytes(data.Bytes);
        return file.Bytes.ToArray();
    }
}
