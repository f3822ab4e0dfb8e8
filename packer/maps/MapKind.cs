using System;
using System.Collections.Generic;
using System.IO;
using Cinderhold.Engine;
using Framework.MapEditorRuntime;

namespace Cinderhold.Packer.Maps;

/// <summary>A map file, generated from a <see cref="MapRecipe"/>.</summary>
public sealed class MapKind : IAssetKind
{
    public IReadOnlyList<string> Endings => [".map.json"];
    public string PackedEnding => ".bytes";
    public string Recipe => MapMaker.Version;

    public string? Offer(Source source, Type type, string name, Content content) =>
        name == "" && type.IsAssignableFrom(typeof(TextAsset)) ? "" : null;

    public IEnumerable<string> Inputs(Source source, Content content) => [source.File];

    public void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults)
    {
        var map = new MapMaker(new MapRecipe(content.Read(source)));
        to.Add(nameof(TextAsset), Path.GetFileName(source.Path)).WriteBytes(MapWorldTool.ToBytes(map.Landmarks, map.Woods));
    }
}
