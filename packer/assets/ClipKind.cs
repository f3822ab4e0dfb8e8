/*
 * Turns the curves of a clip file into the two lists that a packed AnimationClip holds: Curves for
 * numbers and PictureRows for sprites. Pack checks the key times, then AddCurves decides from the
 * member's name what is moved, AddParts splits vectors and colors, and Keys works out the slopes.
 * The results are built as nodes, as if they had been read from the file, so that ValueWriter can
 * write them together with the remaining members. A fault in one curve is noted and the next curve
 * is still read.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>
/// An animation clip: <c>{ "curves": { "icon: scale": [[0, 1], [0.2, 1.1]] }, "events": [{ "time": 0.1, "call": "OnHit" }] }</c>. A
/// value that consists of several numbers gets a curve for each of them.
/// </summary>
public sealed class ClipKind : IAssetKind
{
    /// <summary>
    /// The position of a part in its set is also its index in a key's list of values, so the order
    /// matters.
    /// </summary>
    private static readonly string[][] _parts = [["x", "y", "z", "w"], ["r", "g", "b", "a"]];

    public IReadOnlyList<string> Endings => [".clip.json"];
    public string PackedEnding => ".asset";

    /// <summary>
    /// An empty name offers the file's only asset; null declines, as for a reference with a name
    /// after '#'.
    /// </summary>
    public string? Offer(Source source, Type type, string name, Content content) => name == "" && type.IsAssignableFrom(typeof(AnimationClip)) ? "" : null;

    public void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults)
    {
        var node = content.Read(source);
        List<Node> curves = [], rows = [];
        float end = 0;
        foreach (var (key, keys) in node["curves"]?.Members ?? [])
        {
            try
            {
                int colon = key.IndexOf(':');
                // "icon: scale" gives the path "icon" and the member "scale". Without a colon the
                // path is empty and the whole key is the member.
                string path = colon < 0 ? "" : key[..colon].Trim(), member = key[(colon + 1)..].Trim();
                if (keys.Items.Count == 0) throw keys.Fault("a curve needs keys: [[time, value], ...]").Thrown();
                // Starting from 0 also rejects a negative first time. Equal times pass, so a value
                // can jump.
                float last = 0;
                foreach (var item in keys.Items)
                {
                    if (item.Items.Count < 2) throw item.Fault("a key needs a time and a value").Thrown();
                    float time = (float)item.Items[0].Number;
                    if (time < last) throw item.Fault("keys stand in the order of their times").Thrown();
                    last = time;
                }
                // Curves that end at 0.2 and 0.5 make the clip 0.5 long, unless the file sets its
                // own length.
                end = Math.Max(end, last);
                AddCurves(path, member, keys, content, curves, rows);
            }
            catch (FaultException exception)
            {
                faults.Add(exception.Fault);
            }
        }
        // Everything but the curves, such as the events, is passed on under its own name.
        var members = node.Members.Where(entry => entry.Key != "curves").ToList();
        if (node["length"] == null) members.Add(("length", Number(node, end)));
        members.Add(("Curves", List(node, curves)));
        members.Add(("PictureRows", List(node, rows)));
        new ValueWriter(content, to.Add(Classes.PackedName(typeof(AnimationClip)), Path.GetFileName(source.Path)), faults)
            .WriteMembers(typeof(AnimationClip), members);
    }

    private static void AddCurves(string path, string member, Node keys, Content content, List<Node> curves, List<Node> rows)
    {
        if (member is "position" or "rotation" or "scale")
        {
            var parts = _parts[0].Take(3).ToArray();
            // A plain number turns about z only; otherwise it would be used for all three axes.
            // The first key decides this for the whole curve.
            if (member == "rotation" && keys.Items[0].Items[1].Kind == NodeKind.Number) parts = ["z"];
            AddParts(path, member, keys, parts, curves);
            return;
        }
        if (member == "active")
        {
            curves.Add(Curve(path, member, keys, Keys(keys, value => value.Number, steps: true)));
            return;
        }

        // Only the first dot splits, so "Image.color.a" means the class Image and its member
        // "color.a".
        int dot = member.IndexOf('.');
        if (dot < 0) throw keys.Fault($"expected position, rotation, scale, active or \"Component.member\", got '{member}'").Thrown();
        string name = member[(dot + 1)..];
        // A single axis such as "position.x" is handled before the class lookup, which would take
        // "position" for the name of a component.
        if (member[..dot] is "position" or "rotation" or "scale" && _parts[0].Contains(name))
        {
            curves.Add(Curve(path, member, keys, Keys(keys, value => value.Number)));
            return;
        }
        var type = content.Classes.Find(member[..dot], typeof(Component), keys.Place);
        if (AnimatedMember.Find(type, name) is { } found)
        {
            // Sprites have no slopes, so they become a row of times and a row of pictures. Bools
            // become a curve of 1 and 0.
            if (found.IsSprite)
                rows.Add(Record(keys, ("Path", Text(keys, path)), ("Member", Text(keys, member)),
                    ("Times", Column(keys, 0)), ("Shown", Column(keys, 1))));
            else curves.Add(Curve(path, member, keys, Keys(keys, value => value.Kind == NodeKind.Bool ? value.Text == "true" ? 1 : 0 : value.Number)));
        }
        else if (_parts.Select(set => set.Where(part => AnimatedMember.Find(type, $"{name}.{part}") != null).ToArray())
            .FirstOrDefault(set => set.Length > 0) is { } parts)
        {
            // The parts are already narrowed to those the member has, so one with only x and y
            // gets two curves.
            AddParts(path, member, keys, parts, curves);
        }
        else
        {
            throw keys.Fault($"{type.Name} has no '{name}' that a clip could move").Thrown();
        }
    }

    // Adds a curve for each component of a vector or color. A single number is used for all components; components that no key
    // contains get no curve.
    private static void AddParts(string path, string member, Node keys, string[] parts, List<Node> curves)
    {
        // The longest key sets the count, and a single number counts as all parts. For scale, keys
        // of [1, 1] and [2, 2] give curves for x and y only, but 1 followed by [2, 2] calls for
        // three numbers and is a fault at the second key.
        int named = keys.Items.Max(key => key.Items[1].Kind == NodeKind.List ? key.Items[1].Items.Count : parts.Length);
        for (int i = 0; i < Math.Min(named, parts.Length); i++)
        {
            int part = i;
            curves.Add(Curve(path, $"{member}.{parts[i]}", keys, Keys(keys, value => value.Kind switch
            {
                NodeKind.Text => ValueWriter.ReadColor(value)[part],
                NodeKind.List when part < value.Items.Count => value.Items[part].Number,
                NodeKind.List => throw value.Fault($"expected {named} numbers, as in the other keys").Thrown(),
                _ => value.Number,
            })));
        }
    }

    /// <summary>
    /// Adds the slopes to the keys. By default curves are smooth between keys that rise or fall and level at their extremes; a key
    /// can also ask for a straight line or a step.
    /// </summary>
    internal static Node Keys(Node keys, Func<Node, double> read, bool steps = false)
    {
        // All values are read first, since a slope needs the keys on both sides.
        var points = keys.Items.Select(key => (Time: key.Items[0].Number, Value: read(key.Items[1]))).ToList();
        var written = new List<Node>();
        for (int i = 0; i < points.Count; i++)
        {
            var key = keys.Items[i];
            double @in = 0, @out = 0;
            // A key of four entries states its slopes itself: time, value, incoming, outgoing.
            if (key.Items.Count == 4) (@in, @out) = (key.Items[2].Number, key.Items[3].Number);
            else
            {
                // The product is positive only if the value rises on both sides or falls on both.
                // Values 0, 1, 4 at times 0, 1, 2 give the middle key the slope (4 - 0) / 2 = 2;
                // with 0, 1, 0 it stays level, as do the first and last keys.
                if (i > 0 && i + 1 < points.Count && (points[i].Value - points[i - 1].Value) * (points[i + 1].Value - points[i].Value) > 0)
                    @in = @out = Slope(i - 1, i + 1);
                // A style belongs to the stretch after its key, so a line also sets the incoming
                // slope of the next key, replacing the smooth one.
                if (i > 0 && StyleOf(keys.Items[i - 1]) == "line") @in = Slope(i - 1, i);
                string style = StyleOf(key);
                // An infinite outgoing slope stands for a step.
                if (style == "line" && i + 1 < points.Count) @out = Slope(i, i + 1);
                else if (style == "step" || steps) @out = double.PositiveInfinity;
                else if (style is not ("" or "line")) throw key.Fault($"expected \"line\", \"step\" or two slopes, got \"{style}\"").Thrown();
            }
            written.Add(List(key, [Number(key, points[i].Time), Number(key, points[i].Value), Number(key, @in), Number(key, @out)]));
        }
        return List(keys, written);

        // Keys at the same time get slope 0 instead of a division by zero.
        double Slope(int from, int to) =>
            points[to].Time > points[from].Time ? (points[to].Value - points[from].Value) / (points[to].Time - points[from].Time) : 0;
    }

    private static string StyleOf(Node key) => key.Items.Count == 3 ? key.Items[2].Text : "";

    private static Node Column(Node keys, int column) => List(keys, keys.Items.Select(key => key.Items[column]).ToList());

    private static Node Curve(string path, string member, Node at, Node values) =>
        Record(at, ("Path", Text(at, path)), ("Member", Text(at, member)), ("Values", values));

    /// <summary>
    /// Built nodes take the place of the node they come from, so a fault in them still points into
    /// the file.
    /// </summary>
    internal static Node Record(Node at, params (string, Node)[] members) => new(at.Place, NodeKind.Object, "") { Members = [.. members] };
    internal static Node List(Node at, List<Node> items) => new(at.Place, NodeKind.List, "") { Items = items };
    internal static Node Text(Node at, string text) => new(at.Place, NodeKind.Text, text);
    /// <summary>
    /// "R" with the invariant culture keeps the exact value on any machine and writes an endless
    /// slope as "Infinity".
    /// </summary>
    internal static Node Number(Node at, double number) => new(at.Place, NodeKind.Number, number.ToString("R", CultureInfo.InvariantCulture));
}
