/*
 * Packs a file as an object of the class that its "type" member names, with the remaining members
 * as its values. Both Offer and Pack find the class through TypeOf, so a reference matches exactly
 * what is packed.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>A data asset: <c>{ "type": "CameraConfigData", "mapCameraInfo": [ ... ] }</c></summary>
public sealed class DataKind : IAssetKind
{
    public IReadOnlyList<string> Endings => [".data.json"];
    public string PackedEnding => ".asset";

    public string? Offer(Source source, Type type, string name, Content content) =>
        name == "" && type.IsAssignableFrom(TypeOf(content.Read(source), content)) ? "" : null;

    public void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults)
    {
        var node = content.Read(source);
        var type = TypeOf(node, content);
        // "type" only chooses the class and is left out, since ValueWriter would otherwise be
        // given it as a member.
        new ValueWriter(content, to.Add(Classes.PackedName(type), Path.GetFileName(source.Path)), faults)
            .WriteMembers(type, node.Members.Where(member => member.Key != "type").ToList());
    }

    private static Type TypeOf(Node node, Content content) =>
        node["type"] is { } type ? content.Classes.Find(type.Text, typeof(EngineObject), type.Place)
            : throw node.Fault("a data asset needs a \"type\"").Thrown();
}
