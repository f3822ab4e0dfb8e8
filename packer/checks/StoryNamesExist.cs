/*
 * Follows names from the story files to what they point at, and reports those that lead nowhere.
 * Run collects the templates that can be read, finds the timeline directors in them, and reads the
 * timeline that each director's "asset" names. The names in a timeline are compared with the
 * director's references, with markers and cycles of the same timeline, and with rows of the
 * tables. CheckGuides then goes the other way, from rows of guides to timelines and buttons in the
 * templates. Faults are yielded lazily, so the checks run while the caller enumerates them.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Packer.Tables;

namespace Cinderhold.Packer;

/// <summary>Checks that timelines and rows of guides name only existing objects, markers, dialogues, texts, guides and buttons.</summary>
public sealed class StoryNamesExist : IContentCheck
{
    private const string GateScene = "Prefabs/Story/GateScene", TimelineGuide = "5";

    /// <summary>
    /// Members of a timeline whose text must be the name of one of its director's references.
    /// </summary>
    private static readonly string[] _objectMembers = ["target", "followObj", "buttonObj", "buttonObjA", "buttonObjB", "parentPanel"];

    public IEnumerable<Fault> Run(Content content)
    {
        // Templates for which TryRead gives null are dropped here, because the steps below call
        // Read on the same list and walk the resulting nodes.
        var templates = content.Sources.Where(source => source.Kind is TemplateKind && content.TryRead(source) != null).ToList();
        var data = new GameData(content.Folder);
        var directors = templates.SelectMany(source => All(content.Read(source))).Select(node => node[nameof(TimelineDirector)]);
        foreach (var director in directors.Where(director => director?["asset"] != null))
            foreach (var timeline in content.At(director!["asset"]!.Text).Select(content.TryRead).OfType<Node>())
                foreach (var fault in CheckObjects(timeline, director).Concat(CheckMarkers(timeline)).Concat(CheckRows(timeline, data)))
                    yield return fault;
        foreach (var fault in CheckGuides(content, templates, data)) yield return fault;
    }

    /// <summary>
    /// Returns the node itself and then its descendants, depth first, through list items and object
    /// members alike. Callers thus find a member at whatever depth it lies.
    /// </summary>
    private static IEnumerable<Node> All(Node node) =>
        node.Items.Concat(node.Members.Select(member => member.Value)).SelectMany(All).Prepend(node);

    private static IEnumerable<Node> Values(Node within, string member) => All(within).Select(node => node[member]).OfType<Node>();

    /// <summary>Returns the first member of a record, which is written as an object or as a list of its members.</summary>
    private static Node? FirstMember(Node record, string name) => record[name] ?? record.Items.FirstOrDefault();

    /// <summary>
    /// Absent and empty names count as "nothing chosen" and pass. A fault is placed at the name
    /// itself, not at the object it should refer to.
    /// </summary>
    private static IEnumerable<Fault> Missing(IEnumerable<Node?> names, Func<string, bool> exists, string what) =>
        from name in names
        where name is { Text: not "" } && !exists(name.Text)
        select name.Fault($"there is no {what} '{name.Text}'");

    private static IEnumerable<Fault> CheckObjects(Node timeline, Node director)
    {
        // A director without references gives an empty set, so each name that its timeline uses
        // becomes a fault.
        var known = (director["references"]?.Items ?? []).Select(reference => FirstMember(reference, "name")?.Text).ToHashSet();
        var named = _objectMembers.SelectMany(member => Values(timeline, member));
        return Missing(named, known.Contains, $"reference of the director at {director.Place} named");
    }

    private static IEnumerable<Fault> CheckMarkers(Node timeline)
    {
        // Labels are gathered from the whole timeline before jumps are compared, so a marker may
        // stand before or after the jump to it.
        var markers = Values(timeline, "markerLabel").Select(label => label.Text).ToHashSet();
        var cycles = Values(timeline, "circleDatas").SelectMany(table => table.Items).Select(row => FirstMember(row, "marker")?.Text);
        return Missing(Values(timeline, "markerToJumpTo"), markers.Contains, "marker")
            .Concat(Missing(Values(timeline, "eventParam"), cycles.Contains, "cycle"));
    }

    private static IEnumerable<Fault> CheckRows(Node timeline, GameData data)
    {
        var guides = Values(timeline, "guideTimelineIdsA").Concat(Values(timeline, "guideTimelineIdsB")).SelectMany(ids => ids.Items);
        // The group ShutGateGroup is exempt, so it needs no row among the dialogues.
        var dialogues = Values(timeline, "talkGroup").Where(group => group.Text != $"{DialogBehaviour.ShutGateGroup}");
        var texts = data.Texts.SelectMany(sheet => sheet.Rows).Select(row => row["key"]);
        return Missing(guides, id => data.Has("GuideGroup_XQB", "id", id), "guide")
            .Concat(Missing(dialogues, group => data.Has("StoryDialogue_XQB", "groupID", group), "dialogue"))
            .Concat(Missing(Values(timeline, "dialogContent"), texts.Contains, "text"));
    }

    private static IEnumerable<Fault> CheckGuides(Content content, List<Source> templates, GameData data)
    {
        var timelines = templates.Where(source => source.Path == GateScene).SelectMany(source => All(content.Read(source)))
            .Where(node => node[nameof(TimelineDirector)] != null).Select(node => node["name"]?.Text);
        // For guides of this type, guidePara is the name of a node in GateScene that has a
        // director.
        foreach (var row in data.Rows("GuideGroup_XQB"))
            if (row["guideType"] == TimelineGuide && !timelines.Contains(row["guidePara"]))
                yield return new Fault(new Place($"{row.Place}", 0), $"{GateScene} has no timeline '{row["guidePara"]}'");

        // A row of the build list has the name of its building's model.
        var names = templates.SelectMany(source => Values(content.Read(source), "name")).Select(name => name.Text)
            .Concat(data.Rows("Building_XQB").Select(row => row["model"])).ToHashSet();
        foreach (var row in data.Rows("GuideSequence_XQB").Where(row => row["ClickBtnName"] != ""))
        {
            // For "Shop/Bottom/Buy" there must be a template file Shop, while Bottom and Buy may
            // be names in any template, or models of buildings; their nesting is not compared.
            // Without a slash, the file name alone decides.
            string[] path = row["ClickBtnName"].Split('/');
            if (!templates.Exists(source => Path.GetFileName(source.Path) == path[0]) || !path[1..].All(names.Contains))
                yield return new Fault(new Place($"{row.Place}", 0), $"no screen has the button '{row["ClickBtnName"]}'");
        }
    }
}
