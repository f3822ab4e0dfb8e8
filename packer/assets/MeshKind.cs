/*
 * Turns a mesh description into a packed record of vertex lists, colors and triangles. The number
 * of vertices is read first, as the other vertex lists and the triangle corners are checked
 * against it. The local Write handles each list of number groups, and a list that is absent is
 * written as a count of 0, so the order of the fields stays the same.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>
/// A mesh: <c>{ "vertices": [[0, 0, 0], ...], "uv": [[0, 0], ...], "colors": ["#FFFFFF", ...], "triangles": [0, 1, 2, ...] }</c>.
/// "uv2", "normals" and "tangents" are optional. Several lists of triangles are submeshes with materials of their own.
/// </summary>
public sealed class MeshKind : IAssetKind
{
    public IReadOnlyList<string> Endings => [".mesh.json"];
    public string PackedEnding => ".asset";

    public string? Offer(Source source, Type type, string name, Content content) => name == "" && type.IsAssignableFrom(typeof(Mesh)) ? "" : null;

    public void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults)
    {
        var node = content.Read(source);
        var data = to.Add(nameof(Mesh), Path.GetFileName(source.Path));
        int count = node["vertices"]?.Items.Count ?? 0;
        if (count == 0) throw node.Fault("a mesh needs \"vertices\"").Thrown();
        Write("vertices", 3);
        Write("uv", 2);
        Write("uv2", 2);
        Write("normals", 3);
        Write("tangents", 4);
        var colors = node["colors"]?.Items ?? [];
        data.WriteCount(colors.Count);
        // Adding 0.5 rounds to the nearest byte instead of cutting off: 0.5 * 255 + 0.5 is 128.
        foreach (var color in colors)
            foreach (float part in ValueWriter.ReadColor(color)) data.WriteByte((byte)(part * 255 + 0.5f));

        var triangles = node["triangles"]?.Items ?? [];
        // The first item decides the form: if it is a list, each item is a submesh, otherwise the
        // whole list is a single one. Without triangles there is still one submesh, with 0
        // corners.
        var parts = triangles is [{ Kind: NodeKind.List }, ..] ? triangles.Select(part => part.Items).ToList() : [triangles];
        data.WriteCount(parts.Count);
        foreach (var part in parts)
        {
            data.WriteCount(part.Count);
            foreach (var corner in part)
            {
                if (corner.Number < 0 || corner.Number >= count) faults.Add(corner.Fault($"there are {count} vertices, so no {corner}"));
                data.WriteCount((int)corner.Number);
            }
        }

        void Write(string key, int size)
        {
            var items = node[key]?.Items ?? [];
            // With 4 vertices, 3 "uv" entries are reported but still written, whereas an entry of
            // the wrong size, below, ends the packing of this mesh.
            if (items.Count > 0 && items.Count != count) faults.Add(node[key]!.Fault($"expected {count} of them, one for each vertex, got {items.Count}"));
            data.WriteCount(items.Count);
            foreach (var item in items)
            {
                if (item.Items.Count != size) throw item.Fault($"expected {size} numbers").Thrown();
                foreach (var number in item.Items) data.WriteFloat((float)number.Number);
            }
        }
    }
}
