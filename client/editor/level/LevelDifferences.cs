/*
 * Compares two level records by reducing each to plain names, counts and strings, so that only
 * differences in this form are reported. Between runs four independent passes, over goals,
 * spawners, board cells and the remaining fields, and joins their phrases in that order. When a
 * level is loaded, the editor passes the record as it stands in the file and the one it would
 * save, and keeps the result as its list of losses. Both records need valid element names and
 * layers, which LoadCheck.Require tests beforehand on the file's record, and the saved board must
 * be at least as large as the file's.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold;
using ZGame;
using static Cinderhold.ZEraseMapData;

namespace ZMatch3Editor;

/// <summary>
/// Lists the differences between a level file and the level that the editor would save, as far as they matter in a battle. Each is a
/// phrase that tells what the level would do, such as "lose the goal Sand".
/// </summary>
public sealed class LevelDifferences(EditorCaptions captions)
{
    private const int MostCellsNamed = 3;

    /// <summary>
    /// The lazy passes run to their end here, so an exception in one of them surfaces in this call.
    /// Callers put "would" before the phrases, so each must begin with a bare verb.
    /// </summary>
    public List<string> Between(ZEraseMapData file, ZEraseMapData saved) =>
        [.. Goals(file, saved), .. Spawners(file, saved), .. Cells(file, saved), .. Others(file, saved)];

    private IEnumerable<string> Goals(ZEraseMapData file, ZEraseMapData saved)
    {
        Dictionary<string, int> before = GoalsOf(file), after = GoalsOf(saved);
        foreach (var (goal, count) in before)
            if (!after.TryGetValue(goal, out int now)) yield return $"lose the goal {Name<ZLvTarget>(goal)} ({count})";
            else if (now != count) yield return $"ask for {now} of the goal {Name<ZLvTarget>(goal)}, not {count}";
        foreach (string goal in after.Keys.Except(before.Keys)) yield return $"get the goal {Name<ZLvTarget>(goal)} ({after[goal]})";
    }

    // Returns the goals, including those that a battle adds automatically.
    private static Dictionary<string, int> GoalsOf(ZEraseMapData level)
    {
        // Dictionaries make the order of the goals irrelevant, but two goals of the same name in
        // one level throw here.
        var goals = level.targets.ToDictionary(goal => goal.name, goal => goal.count);
        // TryAdd keeps the count of a twin that the level lists itself. A twin listed with 0 in
        // one level and only implied in the other therefore makes no difference.
        foreach (var goal in level.targets)
            if (Enum.TryParse(goal.name, out ZLvTarget kind))
                ZTargetHelper.GetTwinTarget(kind)?.ForEach(twin => goals.TryAdd(twin.ToString(), 0));
        return goals;
    }

    /// <summary>
    /// Spawners are paired by index. One that is missing from the saved level counts as empty, and
    /// one that only the saved level has is not reported.
    /// </summary>
    private IEnumerable<string> Spawners(ZEraseMapData file, ZEraseMapData saved) => file.creators
        .SelectMany((creator, i) => Rows($"spawner {i}", creator, saved.creators.ElementAtOrDefault(i)))
        .Concat(Rows("the gift box", file.magicBoxCreator, saved.magicBoxCreator));

    private IEnumerable<string> Rows(string spawner, CreatorData? file, CreatorData? saved)
    {
        // Rows of the file with a weight of zero or less are dropped first, so losing them is not
        // reported.
        List<KeyValue> before = file?.elements.FindAll(row => row.v > 0) ?? [], after = saved?.elements ?? [];
        foreach (var row in before.Except(after)) yield return $"lose {Name<ZElementName>(row.k)} from {spawner}";
        // Intersect keeps the file's order without the lost rows, so a loss alone is not taken for
        // a new order. With A, B, C in the file, a saved A, C passes, while C, A is reported. A
        // row that only the saved spawner has leads here too.
        if (!before.Intersect(after).SequenceEqual(after))
            yield return $"list the pieces of {spawner} in another order, so that a seed gives other ones at the same odds";
    }

    private IEnumerable<string> Cells(ZEraseMapData file, ZEraseMapData saved)
    {
        foreach (var layer in ZElementLayerSort.AllLayerList)
        {
            Dictionary<ZCoordinate, string> before = CellsOf(file, layer), after = CellsOf(saved, layer);
            ZCoordinate[] changed = [.. ZEditorEraseMap.Box(file.width, file.height).Where(co => before[co] != after[co])];
            foreach (var co in changed.Take(MostCellsNamed)) yield return $"have {after[co]} in place of {before[co]} at {co}";
            // The limit applies to each layer separately: of five changed cells, three are named
            // and the phrase says 2 more.
            if (changed.Length > MostCellsNamed) yield return $"change {changed.Length - MostCellsNamed} more cells";
        }
    }

    /// <summary>
    /// Returns the elements that a battle creates in each cell of a layer. A large element is listed in all cells that it covers.
    /// </summary>
    private Dictionary<ZCoordinate, string> CellsOf(ZEraseMapData level, ZElementLayer layer)
    {
        var data = level.layers.Find(each => each.layer == layer.ToString());
        var cells = new Dictionary<ZCoordinate, string>();
        foreach (var co in ZEditorEraseMap.Box(level.width, level.height))
        {
            // Cells are stored row by row: with a width of 9, cell (2, 3) is at 2 + 3 * 9 = 29.
            int at = co.x + co.y * level.width;
            var name = data == null ? ZElementName.EMPTY : GameUtils.ParseEnum<ZElementName>(data.elements[at]);
            if (!ZEraseDefine.IsFixedElement(name))
            {
                // A piece in the object layer replaces the name that a large element has already
                // put in this cell. An empty cell, or such a name in another layer, leaves that
                // entry alone through TryAdd.
                if (layer == ZElementLayer.OBJECT && name != ZElementName.EMPTY) cells[co] = captions.Name(name);
                else cells.TryAdd(co, captions.Name(ZElementName.EMPTY));
            }
            else if (!cells.ContainsKey(co))
            {
                // If the file lacks the parameter, the element sets its default.
                var element = ZEraseElementFactory.Create(name, data!.eleParams.ElementAtOrDefault(at), ZCellShape.CENTER);
                cells[co] = string.IsNullOrEmpty(element.param) ? captions.Name(name) : $"{captions.Name(name)} ({element.param})";
                // An element that cannot be laid out here counts only for its own cell.
                if (!ZEditorEraseMap.TryLayOut(element, co, level.width, level.height)) continue;
                foreach (var covered in element.GetCoordinates()) cells[covered] = cells[co];
            }
        }
        return cells;
    }

    /// <summary>
    /// A name that the enum does not know is shown as the file spells it.
    /// </summary>
    private string Name<T>(string name) where T : struct, Enum => Enum.TryParse(name, out T thing) ? captions.Name(thing) : name;

    /// <summary>
    /// Each part is rendered to text by the same function for both levels, and only the texts are
    /// compared. A further field needs just an entry here, with positions in its text wherever they
    /// matter, since Set discards the order.
    /// </summary>
    private static IEnumerable<string> Others(ZEraseMapData file, ZEraseMapData saved)
    {
        (string Name, Func<ZEraseMapData, string> Describe)[] parts =
        [
            ("version", level => $"{level.version}"),
            ("author", level => level.AuthorName is null or "" ? ZEditorUIBuilder.NoAuthor : level.AuthorName),
            ("spawn cells", level => Set(level.genPositions.Select(pos => $"<{pos.x},{pos.y}>:{pos.creator}"))),
            ("things to collect", level => Collection(level.collectionTarget)),
            ("cells where they come in", level => Set(level.collectionTarget.genPos)),
            ("collect points", level => Set(level.collectionTarget.collectPos)),
            ("pieces lined up above the board", level => Set(level.prePlacedElement.SelectMany((column, x) =>
                column.elements.Select((name, slot) => $"<{x},{slot}>:{name}")))),
            ("worm holes", level => Set(level.wormHole.Select(hole => $"{hole.from}{hole.to}"))),
            ("ropes", level => Set(level.ropeList.Select(rope => $"{rope.ropeIndex}:{string.Concat(rope.ropeCells)}"))),
            ("guide cells", level => Set(level.introCells)),
            ("cells with a weight", level => Set(Weighted(level))),
        ];
        return from part in parts
               let before = part.Describe(file)
               let after = part.Describe(saved)
               where before != after
               select $"change the {part.Name} from [{before}] to [{after}]";
    }

    /// <summary>
    /// The number before the colon is the index of the configuration in this array, so a cell that
    /// moves from one to another shows up as a change.
    /// </summary>
    private static IEnumerable<string> Weighted(ZEraseMapData level) =>
        new[] { level.itemBoosterConfig, level.cellWeightConfig, level.collectionWeightConfig, level.giftBoxWeightConfig }
            .SelectMany((set, i) => set.special1Cells.Select(co => $"{i}:{co}=1").Concat(set.special2Cells.Select(co => $"{i}:{co}=2")));

    /// <summary>
    /// Values left in a collection goal that is switched off do not count.
    /// </summary>
    private static string Collection(CollectionTarget goal) => !goal.isTarget ? "" :
        $"{string.Join(' ', goal.elements)}, total {goal.total}, birds {goal.birdCollectNum}, penguins {goal.penguinCollectNum}, " +
        $"others {goal.num2} and {goal.num3}, least {goal.min}";

    /// <summary>
    /// Sorting hides a mere change of order, but duplicates stay and count.
    /// </summary>
    private static string Set<T>(IEnumerable<T> members) =>
        string.Join(' ', members.Select(member => $"{member}").Order(StringComparer.Ordinal));
}
