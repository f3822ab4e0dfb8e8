/*
 * Gives a drawing a second name by rendering it again and packing the result under the name of the
 * JSON file. Offer answers without reading the file; Inputs and Pack both look up the drawing
 * through DrawingOf, which throws if there is none.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>A further name for a drawing, for tables and code that use another one: <c>{ "art": "art/people/maren" }</c></summary>
public sealed class DrawingNameKind : IAssetKind
{
    public IReadOnlyList<string> Endings => [".art.json"];
    public string PackedEnding => ".tex";
    public string Recipe => DrawingReader.Recipe;

    public string? Offer(Source source, Type type, string name, Content content) =>
        name == "" && (type.IsAssignableFrom(typeof(Texture2D)) || type == typeof(Sprite)) ? "" : null;

    public IEnumerable<string> Inputs(Source source, Content content) => [source.File, DrawingOf(source, content).File];

    public void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults)
    {
        var drawing = DrawingOf(source, content);
        // Only the name differs from the drawing's own sprite; pivot, borders and scale are kept.
        // Parts of the drawing are not packed under the new name.
        DrawingKind.Write(DrawingReader.Read(drawing.File, content.Bytes(drawing.File))[0] with { Name = Path.GetFileName(source.Path) }, to);
    }

    /// <summary>
    /// The kind is tested because other files may lie at the same path. It also means that a
    /// further name cannot refer to another further name, only to a drawing.
    /// </summary>
    private static Source DrawingOf(Source source, Content content)
    {
        var node = content.Read(source);
        var art = node["art"] ?? throw node.Fault("expected the name of a drawing as \"art\"").Thrown();
        return content.At(art.Text).FirstOrDefault(found => found.Kind is DrawingKind) ?? throw art.Fault($"there is no drawing {art}").Thrown();
    }
}
