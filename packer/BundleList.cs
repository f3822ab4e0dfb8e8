using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.Json;
using Cinderhold.Engine;
using Selvane.Config;

namespace Cinderhold.Packer;

/// <summary>
/// Writes the list of all bundles with their dependencies, which the game reads at its start, and the bundle of all shaders.
/// </summary>
public sealed class BundleList(Content content, string outputFolder)
{
    private const string Bundles = "Bundles/", AllShaders = "Bundles/AllShaders.shader", AtlasIndex = "Bundles/UIAtlasCollector.bytes";

    private static readonly JsonSerializerOptions _options = new() { IncludeFields = true, IgnoreReadOnlyProperties = true };

    public void Write(IReadOnlyDictionary<string, Packing.Packed> packed)
    {
        WriteShaders();
        WriteAtlasIndex();
        var bundles = packed.Where(entry => entry.Key.StartsWith(Bundles)).OrderBy(entry => entry.Key, StringComparer.Ordinal).ToList();
        var nodes = bundles.ConvertAll(entry => MakeNode(entry.Key));
        nodes.AddRange([MakeNode(AllShaders), MakeNode(AtlasIndex)]);

        var numbers = nodes.Select((node, number) => (node.id, number)).ToDictionary(entry => Bundles + entry.id, entry => entry.number);
        foreach (var (file, node) in bundles.Select((entry, number) => (entry.Value, nodes[number])))
            node.dependIndexes = file.Needs.Where(numbers.ContainsKey).Select(need => numbers[need]).ToArray();

        string path = Path.Combine(outputFolder, "Config/Common/Assets.bytes");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var stream = File.Create(path);
        ConfigFormatter.SerializeAssetsList(stream, new AssetList { nodes = nodes.ToArray() }, list => JsonSerializer.Serialize(new { list.nodes }, _options));
    }

    private AssetNode MakeNode(string file)
    {
        var bytes = File.Exists(Path.Combine(outputFolder, file)) ? File.ReadAllBytes(Path.Combine(outputFolder, file)) : [];
        return new AssetNode { id = Path.GetFileName(file), url = file, uncompressedSize = bytes.Length, crc32 = Crc32(bytes) };
    }

    private static uint Crc32(ReadOnlySpan<byte> bytes)
    {
        uint rest = uint.MaxValue;
        foreach (byte value in bytes)
        {
            rest ^= value;
            for (int bit = 0; bit < 8; bit++) rest = (rest & 1) != 0 ? rest >> 1 ^ 0xEDB88320 : rest >> 1;
        }
        return ~rest;
    }

    private void WriteShaders()
    {
        var to = new PackedFileBuilder();
        var shaders = content.Sources.Where(source => source.Kind is ShaderKind).ToList();
        foreach (var shader in shaders)
            to.Add(nameof(Shader), ShaderKind.ShaderName(shader)).WriteBytes(content.Bytes(shader.File));
        // The shader variants that the game's materials use, and each shader without keywords for materials that code creates. The game
        // prepares them at its start, so that they cause no delay when they are first visible.
        var used = content.Sources.Where(source => source.Kind is MaterialKind).Select(content.TryRead).OfType<Node>()
            .Select(material => (Shader: material["shader"]?.Text
                ?? "", Keywords: string.Join(' ', material["keywords"]?.Items.Select(item => item.Text) ?? [])))
            .Concat(shaders.Select(shader => (ShaderKind.ShaderName(shader), ""))).Distinct().ToList();
        var variants = to.Add(nameof(ShaderVariants), "Variants");
        variants.WriteCount(used.Count);
        foreach (var (shader, keywords) in used)
        {
            variants.WriteString(shader);
            variants.WriteString(keywords);
        }
        Save(to, AllShaders);
    }

    /// <summary>Writes an index of the sprites in each widget atlas, so that an icon can be found by its name alone.</summary>
    private void WriteAtlasIndex()
    {
        var atlases = from template in content.Sources
                      where template.Kind is TemplateKind && template.Path.Contains("UI/Atlas/")
                      let sprites = content.TryRead(template)?["WidgetAtlas"]?["sprites"]
                      where sprites != null
                      from atlas in content.At(sprites.Text)
                      where atlas.Kind is AtlasKind && content.TryRead(atlas) != null
                      select (Name: Path.GetFileName(template.Path), Sprites: AtlasKind.NamesIn(atlas, content));
        var to = new PackedFileBuilder();
        to.Add(nameof(TextAsset), Path.GetFileNameWithoutExtension(AtlasIndex))
            .WriteBytes(JsonSerializer.SerializeToUtf8Bytes(atlases.ToDictionary(atlas => atlas.Name, atlas => atlas.Sprites)));
        Save(to, AtlasIndex);
    }

    private void Save(PackedFileBuilder file, string name)
    {
        string path = Path.Combine(outputFolder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, file.ToArray(Path.GetFileName(name)));
    }
}
