/*
 * Follows the chain from a level with events to its timeline and reports where it breaks. Check
 * takes the level's file, then the behaviour whose param1 names the timeline, then that template's
 * loops, effects and signals, and last the behaviours of the events. Without such a behaviour or
 * template the later steps have nothing to compare with, so Check stops there. Read turns missing
 * and faulty files into null, and its callers decide whether that is a fault.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text.Json;

namespace Cinderhold.Packer.Tables;

/// <summary>
/// Checks that levels with story events have a timeline that contains the required loops and effects, and that the player can enter
/// and leave the battle.
/// </summary>
public sealed class StoriesCanEnd : IGameDataCheck
{
    /// <summary>
    /// Loop is a type of behaviours, Success of events and King of levels, so these values are
    /// compared in different tables and files.
    /// </summary>
    private const string Loop = "1", Success = "6", King = "2", OpensBoard = "OnEnablePuzzle";

    public IEnumerable<string> Run(GameData data) =>
        from level in data.Rows("PuzzleMiniLevel_XQB")
        where level["eventList"] != ""
        from fault in Check(data, level)
        select fault;

    /// <summary>Returns the type of a level from its file; null if the file cannot be read.</summary>
    internal static string? LevelTypeOf(GameData data, SheetRow level) =>
        Read(data, $"match3/levels/{level["json"]}.json") is { } board ? board["levelProperty"]?["levelType"]?.Text ?? "" : null;

    private static IEnumerable<string> Check(GameData data, SheetRow level)
    {
        // Null means that the level file could not be read, which is not reported here. A readable
        // file without a type gives "" and is reported.
        if (LevelTypeOf(data, level) is not (null or King))
            yield return $"{level.Place}: story events need a level of type {King}, which '{level["json"]}' is not";

        // The screen uses the ids of events as ids of behaviors to find its timeline.
        if (Named(data, "PuzzleMiniBehaviour_XQB", level["eventList"]).LastOrDefault(row => row["type"] == Loop) is not { } loader)
        {
            yield return $"{level.Place}: no id of eventList is also that of a behaviour of type {Loop}, so no timeline is loaded";
            yield break;
        }
        string name = loader["param1"];
        if (Read(data, $"bundles/Prefabs/Timeline/{name}.json") is not { } template || template["TimelineRevMsg"] is not { } story)
        {
            yield return $"{loader.Place}: param1 names '{name}', which is no template with a TimelineRevMsg in bundles/Prefabs/Timeline";
            yield break;
        }

        var loops = story["loopcliptime"]?.Items ?? [];
        var effects = story["effectInfos"]?.Items ?? [];
        foreach (var loop in loops.Where(loop => !IsRange(loop.Text)))
            yield return $"{loop.Place}: expected a loop as \"start,end\", got '{loop.Text}'";
        foreach (var fault in effects.SelectMany(effect => CheckEffect(data, template, effect))) yield return fault;
        // Skipped if the timeline's asset cannot be read, since its signals are then unknown.
        if (Read(data, $"resources/{template["TimelineDirector"]?["asset"]?.Text}.data.json") is { } asset
            && (template["KingTimelineSignals"] == null || !SignalsOf(asset).Contains(OpensBoard)))
            yield return $"{template.Place}: the board stays locked without KingTimelineSignals and a signal '{OpensBoard}'";

        var events = Named(data, "PuzzleMiniEvent_XQB", level["eventList"]).ToList();
        // Events may share a behaviour. Distinct compares the row objects, so a shared row is
        // checked once.
        foreach (var row in events.SelectMany(row => BehavioursOf(data, row)).Distinct())
        {
            if (row["type"] != Loop && !effects.Any(effect => effect["effectName"]?.Text == row["param1"]))
                yield return $"{row.Place}: param1 names the effect '{row["param1"]}', which the timeline '{name}' does not have";
            // One past the last index is allowed, as the end of the battle needs it: with 3 loops,
            // 0 to 3 pass, while 4, "-1" and an empty cell are faults.
            if (row["type"] == Loop && (row["param1"] != name || !uint.TryParse(row["param2"], out uint index) || index > loops.Count))
                yield return $"{row.Place}: expected '{name}' and a loop of 0 to {loops.Count}, got '{row["param1"]}' and '{row["param2"]}'";
        }
        // The first event of type Success in the order of eventList counts, and of its behaviours
        // the last loop.
        var last = events.Where(row => row["type"] == Success).Take(1).SelectMany(row => BehavioursOf(data, row))
            .LastOrDefault(row => row["type"] == Loop);
        // Compares texts, so with 3 loops param2 must be exactly "3". A missing event or behaviour
        // gives null and is reported too. Without loops there is nothing to leave.
        if (loops.Count > 0 && last?["param2"] != loops.Count.ToString())
            yield return $"{level.Place}: the battle cannot end: no event of type {Success} leads past the last loop, to {loops.Count}";
    }

    private static IEnumerable<string> CheckEffect(GameData data, Node template, Node effect)
    {
        string? name = effect["effectName"]?.Text;
        if (Read(data, $"bundles/Prefabs/Effects/Building/{name}.json") == null)
            yield return $"{effect.Place}: effectName names '{name}', which is no template in bundles/Prefabs/Effects/Building";
        // An absent or empty followEffect passes. The comparison with true also catches a template
        // without children, for which the result is null.
        if (effect["followEffect"] is { Text: not "" } follower && template["children"]?.Items.Any(c => c["name"]?.Text == follower.Text) != true)
            yield return $"{follower.Place}: followEffect names '{follower.Text}', which is no child of the timeline";
    }

    /// <summary>
    /// Takes exactly two numbers, with a decimal point whatever the machine's culture, the first
    /// one smaller: "0,1.5" passes, "2,2" and "1,2,3" do not.
    /// </summary>
    private static bool IsRange(string text) => text.Split(',') is [var first, var second]
        && float.TryParse(first, CultureInfo.InvariantCulture, out float start)
        && float.TryParse(second, CultureInfo.InvariantCulture, out float end) && start < end;

    private static IEnumerable<string?> SignalsOf(Node timeline) =>
        (timeline["tracks"]?.Items ?? []).SelectMany(track => track["signals"]?.Items ?? []).Select(signal => signal["call"]?.Text);

    private static IEnumerable<SheetRow> BehavioursOf(GameData data, SheetRow row) => Named(data, "PuzzleMiniBehaviour_XQB", row["behaviourList"]);

    /// <summary>
    /// Keeps the order of the ids, because callers pick the first or last matching row. Unknown ids
    /// give no rows.
    /// </summary>
    private static IEnumerable<SheetRow> Named(GameData data, string table, string ids) =>
        ids.Split('|').SelectMany(id => data.Rows(table).Where(row => row["id"] == id));

    /// <summary>Reads a file; null if it is missing or has a fault, which is reported elsewhere.</summary>
    private static Node? Read(GameData data, string file)
    {
        try
        {
            string path = Path.Combine(data.Folder, file);
            return File.Exists(path) ? NodeReader.Read(file, File.ReadAllBytes(path)) : null;
        }
        catch (Exception error) when (error is FaultException or JsonException)
        {
            return null;
        }
    }
}
