/*
 * Turns the description of a render texture into a packed record of width, height, two flags and
 * format, in that order. Pack reports unknown keys and goes on, but a bad side or format is thrown
 * and ends the packing of this file. Only the two sides are required.
 */
using System;
using System.Collections.Generic;
using System.IO;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>A texture that a camera draws into: <c>{ "width": 512, "height": 512, "depth": true, "mipmaps": false, "format": "Rgba32" }</c></summary>
public sealed class TargetKind : IAssetKind
{
    public IReadOnlyList<string> Endings => [".target.json"];
    public string PackedEnding => ".asset";

    public string? Offer(Source source, Type type, string name, Content content) => name == "" && type.IsAssignableFrom(typeof(RenderTexture)) ? "" : null;

    public void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults)
    {
        var node = content.Read(source);
        foreach (var (key, value) in node.Members)
            if (key is not ("width" or "height" or "depth" or "mipmaps" or "format")) faults.Add(value.Fault($"a target has no '{key}'"));

        var data = to.Add(nameof(RenderTexture), Path.GetFileName(source.Path));
        data.WriteCount(Side("width"));
        data.WriteCount(Side("height"));
        data.WriteByte(Flag("depth", usually: true));
        data.WriteByte(Flag("mipmaps", usually: false));
        data.WriteCount(node["format"] is { } format ? (int)Format(format) : (int)TextureFormat.Rgba32);

        // The side must be a whole number: 512 and 512.0 pass, while 0 and 0.5 are faults.
        int Side(string key)
        {
            var side = node[key] ?? throw node.Fault($"a target needs a \"{key}\"").Thrown();
            return side.Number is >= 1 and <= RenderTexture.LongestAuthoredSide && double.IsInteger(side.Number) ? (int)side.Number
                : throw side.Fault($"expected 1 to {RenderTexture.LongestAuthoredSide} pixels, got {side}").Thrown();
        }

        // An absent key gives the usual value; the result is 1 for true and 0 for false.
        byte Flag(string key, bool usually) => Convert.ToByte(node[key]?.Flag ?? usually);
    }

    /// <summary>
    /// Enum.TryParse also accepts digits, even those of no member, so IsDefined is needed to turn
    /// away a text like "9999". Case does not matter.
    /// </summary>
    private static TextureFormat Format(Node node) => Enum.TryParse(node.Text, ignoreCase: true, out TextureFormat format) && Enum.IsDefined(format) ? format
        : throw node.Fault($"expected one of {string.Join(", ", Enum.GetNames<TextureFormat>())}, got {node}").Thrown();
}
