using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>A drawing or image: a texture, and a sprite of it. Parts of a figure are further sprites: "art/figures/soldier#head".</summary>
public sealed class DrawingKind : IAssetKind
{
    public IReadOnlyList<string> Endings => [".svg", ".png", ".jpg", ".webp"];
    public string PackedEnding => ".tex";
    public string Recipe => DrawingReader.Recipe;

    public string? Offer(Source source, Type type, string name, Content content)
    {
        if (name == "") return type.IsAssignableFrom(typeof(Texture2D)) || type == typeof(Sprite) ? "" : null;
        return type == typeof(Sprite) && DrawingReader.PartNames(source.File, content.Bytes(source.File)).Contains(name) ? name : null;
    }

    public IEnumerable<string> Inputs(Source source, Content content) => [source.File];

    public void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults)
    {
        var pictures = DrawingReader.Read(source.File, content.Bytes(source.File));
        var whole = pictures[0];
        AtlasWriter.WriteTexture(to.Add(nameof(Texture2D), whole.Name), whole.Width, whole.Height, whole.Pixels);
        AtlasWriter.WriteSprite(to.Add(nameof(Sprite), whole.Name), whole.Name, whole, 0, 0);
        if (pictures.Count > 1) AtlasWriter.Write(to, $"{whole.Name} parts", pictures.Skip(1).Select(picture => (picture.Name, picture)).ToList());
    }
}
