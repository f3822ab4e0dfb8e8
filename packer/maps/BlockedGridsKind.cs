using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer.Maps;

/// <summary>A bitmap of the grids that are blocked by a map's mountains and lakes: <c>{ "map": "Bytes/Map_1" }</c></summary>
public sealed class BlockedGridsKind : IAssetKind
{
    public IReadOnlyList<string> Endings => [".blocked.json"];
    public string PackedEnding => ".bytes";
    public string Recipe => MapMaker.Version;

    public string? Offer(Source source, Type type, string name, Content content) =>
        name == "" && type.IsAssignableFrom(typeof(TextAsset)) ? "" : null;

    public IEnumerable<string> Inputs(Source source, Content content) => [source.File, MapOf(source, content).File];

    public void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults)
    {
        var map = new MapMaker(new MapRecipe(content.Read(MapOf(source, content))));
        to.Add(nameof(TextAsset), Path.GetFileName(source.Path)).WriteBytes(map.Bitmap);
    }

    private static Source MapOf(Source source, Content content)
    {
        var node = content.Read(source);
        return content.At(node["map"]?.Text ?? "").FirstOrDefault(map => map.Kind is MapKind)
            ?? throw node.Fault($"expected the path of a .map.json under \"map\", got '{node["map"]?.Text}'").Thrown();
    }
}
