/*
 * Turns a template with "from" into a complete one. Expand first expands the base, then WithOwnIds
 * renames its ids, Merge lays the written members over it, and last the children are expanded in
 * the same way. The renaming must come before the merge, so that it changes the ids and references
 * of the base and leaves those of the derived template as written. Merged nodes take the place of
 * the derived template, so faults point there.
 */
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>Inserts the base templates that templates name with "from".</summary>
public static class Inheritance
{
    /// <summary>
    /// Steps into a base and into a child both add to the depth, so a template that contains itself
    /// in either way ends in a fault instead of endless recursion.
    /// </summary>
    private const int Deepest = 20;

    public static Node Expand(Node node, Content content, int depth = 0)
    {
        if (node.Kind != NodeKind.Object) return node;
        if (depth > Deepest) throw node.Fault("this template begins with itself").Thrown();
        if (node["from"] is { } from)
        {
            if (content.At(from.Text).FirstOrDefault(source => source.Kind is TemplateKind) is not { } source)
                throw from.Fault($"there is no template '{from.Text}'").Thrown();
            var original = Expand(content.Read(source), content, depth + 1);
            node = Merge(WithOwnIds(original, node["id"]?.Text ?? $"{node.Place.Line}~{node["name"]?.Text}"), node);
        }
        return With(node, node.Members.Select(member => member.Key != "children" ? member
            : (member.Key, new Node(member.Value.Place, NodeKind.List,
                "")
            { Items = member.Value.List.Select(child => Expand(child, content, depth + 1)).ToList() })));
    }

    /// <summary>
    /// Replaces the members of the base template by those of the derived one. The members of a component and children with the same
    /// name are merged one by one.
    /// </summary>
    private static Node Merge(Node original, Node written)
    {
        // The members of the base keep their order. Objects under a capitalised key are merged if
        // both sides have one; other written values, even objects under a lower-case key, replace
        // those of the base as a whole.
        var members = original.Members.Where(member => member.Key != "from").Select(member => (member.Key, Value: written[member.Key] switch
        {
            null => member.Value,
            var value when member.Key == "children" => MergeChildren(member.Value, value),
            { Kind: NodeKind.Object } value when char.IsUpper(member.Key[0]) && member.Value.Kind == NodeKind.Object => Merge(member.Value, value),
            var value => value,
        })).ToList();
        members.AddRange(written.Members.Where(member => member.Key != "from" && original[member.Key] == null));
        return With(written, members);
    }

    private static Node MergeChildren(Node original, Node written)
    {
        var children = original.Items.ToList();
        foreach (var child in written.List)
        {
            // A child without a name matches nothing and is appended. A match keeps its position
            // in the base.
            int same = child["name"] is { } name ? children.FindIndex(c => c["name"]?.Text == name.Text) : -1;
            if (same < 0) children.Add(child);
            else children[same] = Merge(children[same], child);
        }
        return new Node(written.Place, NodeKind.List, "") { Items = children };
    }

    /// <summary>
    /// Renames the ids of an inserted template, since the same template may be inserted twice. The id of the insertion is put
    /// before them: "ok.label".
    /// </summary>
    private static Node WithOwnIds(Node template, string place)
    {
        var names = new Dictionary<string, string>();
        // The ids are collected before anything is renamed, because a reference may stand before
        // the id that it names.
        Collect(template);
        return Rename(template);

        void Collect(Node node)
        {
            if (node["id"] is { } id) names[id.Text] = node == template ? place : $"{place}.{id.Text}";
            foreach (var child in node["children"]?.Items ?? []) Collect(child);
        }

        Node Rename(Node node) => With(node, node.Members.Select(member => (member.Key, member.Key switch
        {
            "id" => new Node(member.Value.Place, NodeKind.Text, names[member.Value.Text]),
            "children" => new Node(member.Value.Place, NodeKind.List, "") { Items = member.Value.Items.Select(Rename).ToList() },
            _ => RenameReferences(member.Value),
        })));

        Node RenameReferences(Node node) => node.Kind switch
        {
            NodeKind.Text when node.Text.StartsWith('@') && names.TryGetValue(node.Text[1..].Split(':')[0], out var name) =>
                new Node(node.Place, NodeKind.Text, "@" + name + (node.Text.Contains(':') ? node.Text[node.Text.IndexOf(':')..] : "")),
            NodeKind.List => new Node(node.Place, NodeKind.List, "") { Items = node.Items.Select(RenameReferences).ToList() },
            NodeKind.Object => With(node, node.Members.Select(member => (member.Key, RenameReferences(member.Value)))),
            _ => node,
        };
    }

    private static Node With(Node node, IEnumerable<(string, Node)> members) => new(node.Place, NodeKind.Object, "") { Members = members.ToList() };
}
