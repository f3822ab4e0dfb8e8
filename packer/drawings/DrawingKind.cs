/*
 * Packs a single drawing with the pictures that DrawingReader makes of it. The first picture is
 * the whole drawing and gets a texture of its own; the parts, if there are any, are arranged by
 * AtlasWriter in a second one. Write is also used by DrawingNameKind, which packs a drawing under
 * another name.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>
/// A drawing or image, packed as a texture and a sprite. The parts of a figure are further sprites, for example
/// "art/figures/soldier#head".
/// </summary>
public sealed class DrawingKind : IAssetKind
{
    public IReadOnlyList<string> Endings => [".svg", ".png", ".jpg", ".webp"];
    public string PackedEnding => ".tex";
    public string Recipe => DrawingReader.Recipe;

    /// <summary>
    /// An empty name asks for the whole drawing. Other names must equal the id of a part, including
    /// case; finding them takes only parsing, no rendering.
    /// </summary>
    public string? Offer(Source source, Type type, string name, Content content)
    {
        if (name == "") return type.IsAssignableFrom(typeof(Texture2D)) || type == typeof(Sprite) ? "" : null;
        return type.IsAssignableFrom(typeof(Sprite)) && DrawingReader.PartNames(source.File, content.Bytes(source.File)).Contains(name) ? name : null;
    }

    public IEnumerable<string> Inputs(Source source, Content content) => [source.File];

    public void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults)
    {
        var pictures = DrawingReader.Read(source.File, content.Bytes(source.File));
        // The comparison ignores case. The fault does not stop the packing, so the pictures are
        // still written.
        if (pictures.Skip(1).Any(part => part.Name.Equals(pictures[0].Name, StringComparison.OrdinalIgnoreCase)))
            faults.Add(new Fault(new Place(source.File, 0), $"a part has the drawing's own name, '{pictures[0].Name}': nobody could ask for it"));
        Write(pictures[0], to);
        // A drawing "soldier" with parts thus has the textures "soldier" and "soldier parts".
        if (pictures.Count > 1) AtlasWriter.Write(to, $"{pictures[0].Name} parts", pictures.Skip(1).Select(picture => (picture.Name, picture)).ToList());
    }

    /// <summary>
    /// The sprite lies at 0, 0 and covers the whole texture, whose name it shares.
    /// </summary>
    public static void Write(Picture picture, PackedFileBuilder to)
    {
        AtlasWriter.WriteTexture(to.Add(nameof(Texture2D), picture.Name), picture.Width, picture.Height, picture.Pixels);
        AtlasWriter.WriteSprite(to.Add(nameof(Sprite), picture.Name), picture.Name, picture, 0, 0);
    }
}
