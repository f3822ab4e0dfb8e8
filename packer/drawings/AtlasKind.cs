/*
 * Packs the drawings listed in a JSON file into one texture with a sprite for each name. SpritesOf
 * turns the file into pairs of name and drawing, and the other methods build on it. Offer, Inputs
 * and NamesIn give it a list of faults that they discard, while Pack passes its caller's list, so
 * mistakes in the atlas are reported when it is packed. Pack then has DrawingReader render the
 * drawings and AtlasWriter arrange them.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>
/// A texture with many drawings: <c>{ "art": ["art/pieces/*"], "sprites": { "Ui_common_button_XQB_002": "art/ui/button-normal" }
/// }</c>. Drawings under "art" keep their names, those under "sprites" get new ones; a star stands for all files of a folder.
/// "pixelsPerUnit" is 100 by default; other values suit scenes measured in pixels, such as the board.
/// </summary>
public sealed class AtlasKind : IAssetKind
{
    public IReadOnlyList<string> Endings => [".atlas.json"];
    public string PackedEnding => ".spriteatlas";
    public string Recipe => DrawingReader.Recipe;

    /// <summary>
    /// An empty name asks for the atlas or its texture, other names for a sprite. Sprites are found
    /// regardless of case, but the answer has the spelling of the atlas; if none is found, the
    /// default tuple has a null name, which means no offer.
    /// </summary>
    public string? Offer(Source source, Type type, string name, Content content)
    {
        if (name == "") return type.IsAssignableFrom(typeof(SpriteAtlas)) || type.IsAssignableFrom(typeof(Texture2D)) ? "" : null;
        return type.IsAssignableFrom(typeof(Sprite))
            ? SpritesOf(source, content, []).FirstOrDefault(sprite => sprite.Name.Equals(name, StringComparison.OrdinalIgnoreCase)).Name : null;
    }

    public IEnumerable<string> Inputs(Source source, Content content) =>
        SpritesOf(source, content, []).Select(sprite => sprite.Drawing.File).Distinct().Prepend(source.File);

    public void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults)
    {
        string name = Path.GetFileName(source.Path);
        var sprites = SpritesOf(source, content, faults);
        if (sprites.Count == 0)
        {
            // If a pattern has already been reported for finding nothing, a second fault about the
            // empty atlas would add nothing.
            if (faults.Count == 0) faults.Add(content.Read(source).Fault("there is no drawing in this atlas"));
            return;
        }
        // Each drawing is rendered once, even if several sprites use it; they then share one
        // Picture, which AtlasWriter places once. Index 0 is the whole drawing, so separate parts
        // of a figure do not get into an atlas.
        var pictures = sprites.Select(sprite => sprite.Drawing).Distinct().AsParallel()
            .ToDictionary(drawing => drawing, drawing => DrawingReader.Read(drawing.File, content.Bytes(drawing.File))[0]);
        to.Add(nameof(SpriteAtlas), name);
        float pixelsPerUnit = (float)(content.Read(source)["pixelsPerUnit"]?.Number ?? 100);
        AtlasWriter.Write(to, name, sprites.Select(sprite => (sprite.Name, pictures[sprite.Drawing])).ToList(), pixelsPerUnit);
    }

    public static IEnumerable<string> NamesIn(Source atlas, Content content) => SpritesOf(atlas, content, []).Select(sprite => sprite.Name);

    private static List<(string Name, Source Drawing)> SpritesOf(Source source, Content content, List<Fault> faults)
    {
        var sprites = new List<(string Name, Source Drawing)>();
        var node = content.Read(source);
        foreach (var (key, value) in node.Members)
            if (key is not ("art" or "sprites" or "pixelsPerUnit"))
                faults.Add(value.Fault($"an atlas has no '{key}', but 'art', 'sprites' and 'pixelsPerUnit'"));
        foreach (var pattern in node["art"]?.Items ?? [])
        {
            var drawings = DrawingsAt(pattern.Text, content);
            if (drawings.Count == 0) faults.Add(pattern.Fault($"there is no drawing {pattern}"));
            foreach (var drawing in drawings) Add(Path.GetFileName(drawing.Path), drawing, pattern);
        }
        foreach (var (name, path) in node["sprites"]?.Members ?? [])
        {
            // The pattern demands exactly one drawing, since one name cannot stand for several; a
            // star that finds two is a fault just as one that finds none.
            if (DrawingsAt(path.Text, content) is [var drawing]) Add(name, drawing, path);
            else faults.Add(path.Fault($"there is no drawing {path}"));
        }
        return sprites;

        void Add(string name, Source drawing, Node node)
        {
            // Case is ignored as in Offer, which could not tell "Coin" from "coin". The first
            // sprite stays, and those under "art" come before those under "sprites".
            if (sprites.Exists(sprite => sprite.Name.Equals(name, StringComparison.OrdinalIgnoreCase)))
                faults.Add(node.Fault($"the atlas has a sprite '{name}' already"));
            else sprites.Add((name, drawing));
        }
    }

    private static List<Source> DrawingsAt(string pattern, Content content) => (pattern.EndsWith("/*")
        ? content.Sources.Where(source => source.Path.StartsWith(pattern[..^1], StringComparison.OrdinalIgnoreCase)
            && !source.Path[(pattern.Length - 1)..].Contains('/'))
        : content.At(pattern)).Where(source => source.Kind is DrawingKind).ToList();
}
