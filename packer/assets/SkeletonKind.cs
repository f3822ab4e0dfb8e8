/*
 * Builds the packed data of an animated figure from a drawing's joints and the clips in a skeleton
 * file. Pack puts a root in front of the joints, works out which part hangs on which, and builds
 * nodes for parts and clips, which a ValueWriter then writes like hand-written members of
 * SkeletonData. A part's index in the list of names is its number throughout: parents and curves
 * both refer to it, so the list must keep its order once it is built.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using static Cinderhold.Packer.ClipKind;

namespace Cinderhold.Packer;

/// <summary>
/// An animated figure: <c>{ "figure": "art/figures/soldier", "parts": { "head": "body" }, "clips": { "nod": { "curves": { "head:
/// rotation": [[0, 0], [0.3, 8], [0.6, 0]] } } } }</c>. Its parts are those of the drawing, in the same order; a drawing without
/// parts has a single part, "body". Another look of the same figure names the skeleton whose clips it plays:
/// <c>"clips": "Match3/Skeletons/Zombie"</c>.
/// </summary>
public sealed class SkeletonKind : IAssetKind
{
    /// <summary>
    /// Foot names part 0, on which the others hang by default. Whole names the single part of a
    /// drawing that has no joints.
    /// </summary>
    private const string Foot = "root", Whole = "body";

    /// <summary>
    /// Maps the word after the colon in a curve's key to the values it moves. The order counts: the
    /// first number of a "position" key goes to X, the second to Y.
    /// </summary>
    private static readonly Dictionary<string, SkeletonValue[]> _values = new()
    {
        ["position"] = [SkeletonValue.X, SkeletonValue.Y],
        ["rotation"] = [SkeletonValue.Rotation],
        ["scale"] = [SkeletonValue.ScaleX, SkeletonValue.ScaleY],
        ["color"] = [SkeletonValue.Red, SkeletonValue.Green, SkeletonValue.Blue, SkeletonValue.Alpha],
        ["alpha"] = [SkeletonValue.Alpha],
    };

    public IReadOnlyList<string> Endings => [".skeleton.json"];
    public string PackedEnding => ".asset";

    public string? Offer(Source source, Type type, string name, Content content) => name == "" && type.IsAssignableFrom(typeof(SkeletonData)) ? "" : null;

    public void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults)
    {
        var node = content.Read(source);
        foreach (var (key, value) in node.Members)
            if (key is not ("figure" or "scale" or "parts" or "clips" or "material"))
                faults.Add(value.Fault($"a skeleton has no '{key}', but figure, scale, parts, clips and material"));
        if (node["figure"] is not { } figure) throw node.Fault("a skeleton needs a \"figure\": a drawing").Thrown();

        content.Refer(figure, typeof(Sprite));
        // Only a source of DrawingKind will do, as the joints are read from its bytes.
        var drawing = content.At(figure.Text).First(at => at.Kind is DrawingKind);
        var (foot, joints) = DrawingReader.Joints(drawing.File, content.Bytes(drawing.File));
        bool isWhole = joints.Count == 0;
        if (isWhole) joints.Add((Whole, foot));
        // The root goes in after the test for an empty list, which would otherwise never find a
        // drawing without parts.
        joints.Insert(0, (Foot, foot));
        var names = joints.Select(joint => joint.Name).ToList();

        // The root has parent -1 and the other parts start out on the root. "parts" then moves
        // single ones: { "head": "body" } sets the parent of head to the index of body.
        var parents = joints.Select((_, i) => i == 0 ? -1 : 0).ToArray();
        foreach (var (part, parent) in node["parts"]?.Members ?? []) parents[Find(names, part, parent)] = Find(names, parent.Text, parent);
        // This has to come before the data is written, as a circle of parents has no root to start
        // from.
        for (int i = 0; i < parents.Length; i++)
            if (HangsInCircle(parents, i)) throw node["parts"]!.Fault($"'{names[i]}' hangs on itself").Thrown();

        var parts = joints.Select((joint, i) =>
        {
            // A joint is stored relative to its parent's, with y turned round: a joint at (10, 30)
            // on a parent at (10, 50) is placed at (0, 20). The root is measured from itself,
            // which gives (0, 0).
            var from = parents[i] < 0 ? joint.Joint : joints[parents[i]].Joint;
            var place = List(node, [Number(node, joint.Joint.X - from.X), Number(node, from.Y - joint.Joint.Y)]);
            return Record(node, ("Name", Text(node, joint.Name)), ("Parent", Number(node, parents[i])), ("Joint", place),
                ("Sprite", Text(figure, i == 0 ? "" : isWhole ? figure.Text : $"{figure.Text}#{joint.Name}")));
        }).ToList();
        var clips = ClipsOf(node, content).Select(clip => Clip(clip.Key, clip.Value, names, faults)).ToList();

        var members = new List<(string, Node)> { ("Parts", List(node, parts)), ("Clips", List(node, clips)) };
        if (node["scale"] is { } scale) members.Add(("Scale", scale));
        if (node["material"] is { } material) members.Add(("Material", material));
        new ValueWriter(content, to.Add(Classes.PackedName(typeof(SkeletonData)), Path.GetFileName(source.Path)), faults)
            .WriteMembers(typeof(SkeletonData), members);
    }

    /// <summary>
    /// If "clips" is a text, the clips are read from the skeleton of that name. Clip still looks up
    /// their parts in the drawing of this figure, so the drawing needs all parts that the borrowed
    /// curves name.
    /// </summary>
    private static List<(string Key, Node Value)> ClipsOf(Node node, Content content)
    {
        if (node["clips"] is not { Kind: NodeKind.Text } other) return node["clips"]?.Members ?? [];
        content.Refer(other, typeof(SkeletonData));
        return content.Read(content.At(other.Text).First(at => at.Kind is SkeletonKind))["clips"]?.Members ?? [];
    }

    /// <summary>
    /// Builds the node of one clip. A curve with a fault is reported and the remaining curves are
    /// still read.
    /// </summary>
    private static Node Clip(string name, Node clip, List<string> parts, List<Fault> faults)
    {
        var curves = new List<Node>();
        double end = 0;
        foreach (var (key, keys) in clip["curves"]?.Members ?? [])
        {
            try
            {
                var words = key.Split(':', StringSplitOptions.TrimEntries);
                if (words.Length != 2 || !_values.TryGetValue(words[1], out var values))
                    throw keys.Fault($"expected \"part: {string.Join(", ", _values.Keys)}\", got '{key}'").Thrown();
                if (keys.Items.Count == 0 || keys.Items.Any(item => item.Items.Count < 2))
                    throw keys.Fault("a curve needs keys: [[time, value], ...]").Thrown();
                int part = Find(parts, words[0], keys);
                // The last key counts as the latest, so keys should be in order of time. Keys at
                // 0, 0.3 and 0.6 give an end of 0.6, which is the clip's length unless "length" is
                // given.
                end = Math.Max(end, keys.Items[^1].Items[0].Number);
                for (int i = 0; i < values.Length; i++)
                {
                    // A copy for each round, since the lambda below would otherwise share the
                    // loop's i and see its later values.
                    int at = i;
                    // Each value gets a curve of its own, so "head: position" makes two. A list
                    // supplies one number per value, while a single number serves them all: a
                    // "scale" of 2 sets both ScaleX and ScaleY.
                    curves.Add(Record(keys, ("Part", Number(keys, part)), ("Value", Text(keys, values[i].ToString())),
                        ("Keys", Keys(keys, value => value.Kind switch
                    {
                        NodeKind.Text => ValueWriter.ReadColor(value)[at],
                        NodeKind.List when value.Items.Count == values.Length => value.Items[at].Number,
                        NodeKind.List => throw value.Fault($"expected {values.Length} numbers").Thrown(),
                        _ => value.Number,
                    }))));
                }
            }
            catch (FaultException exception)
            {
                faults.Add(exception.Fault);
            }
        }
        return Record(clip, ("Name", Text(clip, name)), ("Length", clip["length"] ?? Number(clip, end)), ("Curves", List(clip, curves)));
    }

    /// <summary>
    /// Gives the index of a part by its exact name. The message leaves out index 0, the root, which
    /// is not in the drawing but can be named all the same.
    /// </summary>
    private static int Find(List<string> names, string name, Node at) =>
        names.IndexOf(name) is >= 0 and var found
            ? found : throw at.Fault($"there is no part '{name}'; the drawing has {string.Join(", ", names.Skip(1))}").Thrown();

    /// <summary>
    /// A way up without a circle visits each part at most once, so more steps than parts prove a
    /// circle. With parents [-1, 2, 1], part 1 goes 1, 2, 1, 2 and the fourth step exceeds 3. A
    /// part that only hangs on a circle counts too.
    /// </summary>
    private static bool HangsInCircle(int[] parents, int part)
    {
        int steps = 0;
        for (int at = part; at >= 0; at = parents[at])
            if (++steps > parents.Length) return true;
        return false;
    }
}
