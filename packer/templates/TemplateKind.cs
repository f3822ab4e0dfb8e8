/*
 * Turns a template into the packed form of a tree of scene objects. Pack expands inheritance,
 * flattens the tree into a TemplateParts list, runs two checks on it and then writes twice over
 * the same objects: WriteTree writes the tree with names, layers and component classes, and a
 * ValueWriter writes the members. Both go depth first with parents before children, so the order
 * of the list and that of the tree must stay equal. Faults in single components or values are
 * collected, and packing goes on with a default or without the component.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>
/// A template, which is a tree of objects:
/// <code>
/// { "name": "Ok", "id": "ok", "layer": "UI", "active": true, "position": [0, 40], "rotation": 45, "scale": 1.5,
///   "SpriteWidget": { "spriteName": "button-normal", "enabled": false },
///   "BoxCollider": [{ ... }, { ... }],
///   "children": [ ... ] }
/// </code>
/// Keys that start with a capital letter are components; a list adds several of the same class. "from": "UI/Common/Button" inserts
/// another template, whose members are replaced or extended by those of the object.
/// </summary>
public sealed class TemplateKind : IAssetKind
{
    public IReadOnlyList<string> Endings => [".json"];
    public string PackedEnding => ".prefab";

    public string? Offer(Source source, Type type, string name, Content content)
    {
        if (name != "") return null;
        // Only the root object counts: a component that sits on a child doesn't make the template
        // fit. A base class of a component on the root fits too. Faults found while reading go
        // into a list that is dropped.
        if (typeof(Component).IsAssignableFrom(type))
            return Read(Inheritance.Expand(content.Read(source), content), content, []).All[0] is var root
                && (type.IsAssignableFrom(root.Transform) || root.Components.Any(component => type.IsAssignableFrom(component.Type))) ? "" : null;
        return type.IsAssignableFrom(typeof(SceneObject)) ? "" : null;
    }

    public void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults)
    {
        string name = Path.GetFileName(source.Path);
        var parts = Read(Inheritance.Expand(content.Read(source), content), content, faults, name);
        faults.AddRange(ClipsFindTheirParts.Check(parts, content));
        faults.AddRange(SpritesAreInTheirAtlas.Check(parts, content));
        var data = to.Add(nameof(SceneObject), name);
        WriteTree(parts.All[0], data, faults);
        var values = new ValueWriter(content, data, faults, parts);
        foreach (var part in parts.All)
        {
            // Relative references such as "./child" start at Current, so it has to change before
            // the members of each part are written.
            parts.Current = part;
            values.WriteMembers(part.Transform, part.TransformValues);
            foreach (var (type, node) in part.Components) values.WriteMembers(type, MembersOf(node));
        }
    }

    private static TemplateParts Read(Node root, Content content, List<Fault> faults, string name = "")
    {
        var parts = new TemplateParts();
        Read(root, null, name);
        return parts;

        void Read(Node node, TemplatePart? parent, string name)
        {
            // Number is taken before the part is added, so it equals the part's index in All: the
            // root gets 0, its first child 1, and that child's own first child 2. A name passed in
            // wins over the root's "name" member.
            var part = new TemplatePart
            {
                Node = Checked(node),
                Parent = parent,
                Number = parts.All.Count,
                Name = parent == null && name != "" ? name : node["name"]?.Text ?? "SceneObject"
            };
            parent?.Children.Add(part);
            // A duplicate id throws here, outside the try below, and so ends the reading of the
            // whole template.
            parts.Add(part, node["id"]);
            foreach (var (key, value) in node.Members)
            {
                if (!char.IsUpper(key[0])) continue;
                // A fault costs only the component it occurs in. In a list, entries before the bad
                // one stay: [{ ... }, 5, { ... }] adds the first and skips the other two.
                try
                {
                    var type = content.Classes.Find(key, typeof(Component), value.Place);
                    // A transform class replaces the part's transform instead of joining
                    // Components, because references number the two apart: 1 is the transform, and
                    // components count from 2. If there are two such keys, the later wins.
                    if (typeof(Transform).IsAssignableFrom(type)) (part.Transform, part.TransformValues) = (type, MembersOf(Checked(value)));
                    else foreach (var values in value.Kind == NodeKind.List ? value.Items : [value]) part.Components.Add((type, Checked(values)));
                }
                catch (FaultException exception)
                {
                    faults.Add(exception.Fault);
                }
            }
            foreach (var child in node["children"]?.Items ?? []) Read(child, part, "");
        }

        static Node Checked(Node node) => node.Kind == NodeKind.Object ? node : throw node.Fault($"expected an object, got {node}").Thrown();
    }

    private static void WriteTree(TemplatePart part, PackedWriter data, List<Fault> faults)
    {
        foreach (var (key, value) in part.Node.Members)
            if (!char.IsUpper(key[0]) && key is not ("name" or "id" or "layer" or "active" or "position" or "rotation" or "scale" or "children" or "from"))
                faults.Add(value.Fault($"an object has no '{key}'; classes of components begin with a capital"));

        data.WriteString(part.Name);
        data.WriteString(part.Transform == typeof(Transform) ? "" : Classes.PackedName(part.Transform));
        data.WriteCount(LayerOf(part, faults));
        data.WriteByte(Convert.ToByte(part.Node["active"]?.Flag ?? true));
        // The function handles a single number in place of a list. A position of 5 is a fault,
        // raised as a FormatException that WriteVector catches; a rotation of 45 becomes (0, 0,
        // 45), and a scale of 1.5 becomes (1.5, 1.5, 1.5).
        WriteVector(part.Node["position"], number => throw new FormatException());
        WriteVector(part.Node["rotation"], number => new Vector3(0, 0, number));
        WriteVector(part.Node["scale"], number => new Vector3(number));
        data.WriteCount(part.Components.Count);
        foreach (var (type, values) in part.Components)
        {
            data.WriteString(Classes.PackedName(type));
            data.WriteByte(Convert.ToByte(values["enabled"]?.Flag ?? true));
        }
        data.WriteCount(part.Children.Count);
        foreach (var child in part.Children) WriteTree(child, data, faults);

        void WriteVector(Node? node, Func<float, Vector3> fromOne)
        {
            data.WriteByte(node == null ? (byte)0 : (byte)1);
            if (node == null) return;
            // Stays zero if the value can't be read, so three floats still follow the marker byte
            // of 1 and the layout holds.
            Vector3 value = default;
            try
            {
                // With two numbers the third depends on the member: [2, 3] becomes (2, 3, 1) as a
                // scale, but (2, 3, 0) as a position or rotation.
                value = node is { Kind: NodeKind.List, Items.Count: 2 or 3 }
                    ? new Vector3((float)node.Items[0].Number, (float)node.Items[1].Number, node.Items.Count == 3
                        ? (float)node.Items[2].Number : node == part.Node["scale"] ? 1 : 0)
                    : fromOne((float)node.Number);
            }
            catch (FormatException)
            {
                faults.Add(node.Fault("expected a list of two or three numbers"));
            }
            catch (FaultException exception)
            {
                faults.Add(exception.Fault);
            }
            data.WriteFloat(value.X);
            data.WriteFloat(value.Y);
            data.WriteFloat(value.Z);
        }
    }

    // Returns the layer of an object. Without a layer of its own it has that of its parent.
    private static int LayerOf(TemplatePart part, List<Fault> faults)
    {
        // The parent gets a throwaway list, since its own call reports a bad layer; otherwise each
        // child that inherits it would report it again.
        if (part.Node["layer"] is not { } layer) return part.Parent == null ? 0 : LayerOf(part.Parent, []);
        // A number is used as the layer itself, cut to an integer, and text is looked up. A layer
        // of 40 falls outside 0 to 31, so it adds a fault and yields 0.
        int number = layer.Kind == NodeKind.Number ? (int)layer.Number : Layers.Number(layer.Text);
        if (number is >= 0 and < 32) return number;
        faults.Add(layer.Fault($"no layer is {layer}"));
        return 0;
    }

    /// <summary>
    /// The enabled flag of a component is written by WriteTree next to its class name, so it is
    /// kept out of the members here.
    /// </summary>
    private static List<(string Key, Node Value)> MembersOf(Node node) => node.Members.Where(member => member.Key != "enabled").ToList();
}
