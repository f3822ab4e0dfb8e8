using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Cinderhold;
using static Cinderhold.ZEraseMapData;

namespace ZMatch3Editor;

/// <summary>
/// Writes levels in the layout of the game's own level files, so that a file's history shows only real changes: each row of the
/// board is a line, and what a reader assumes anyway is left out. Levels with the same text do not differ.
/// </summary>
public static class LevelText
{
    /// <summary>The fields at the beginning of a file. All others follow in the order of their declaration, before the last ones.</summary>
    private static readonly string[] _first =
    [
        nameof(ZEraseMapData.version), nameof(ZEraseMapData.width), nameof(ZEraseMapData.height), nameof(ZEraseMapData.mode), nameof(ZEraseMapData.limit), nameof(ZEraseMapData.targets), nameof(ZEraseMapData.creators),
        nameof(ZEraseMapData.genPositions), nameof(ZEraseMapData.wormHole), nameof(ZEraseMapData.ropeList), nameof(ZEraseMapData.mouseRefreshCount), nameof(ZEraseMapData.magicBoxCreator),
        nameof(ZEraseMapData.collectionTarget), nameof(ZEraseMapData.levelProperty),
    ];

    private static readonly string[] _last = [nameof(ZEraseMapData.itemBoosterConfig), nameof(ZEraseMapData.layers)];

    /// <summary>The fields that a file contains even if they have their usual value.</summary>
    private static readonly string[] _always =
    [
        nameof(ZEraseMapData.version), nameof(ZEraseMapData.width), nameof(ZEraseMapData.height), nameof(ZEraseMapData.limit), nameof(ZCoordinate.x), nameof(ZCoordinate.y),
        nameof(GenPos.creator), nameof(Target.count), nameof(KeyValue.v), nameof(RopeData.ropeIndex), nameof(RopeData.color),
    ];

    private static readonly JsonSerializerOptions _plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    private static readonly JsonNode _usual = Parse(new ZEraseMapData());

    /// <param name="before">The level that the file contains so far. Its goals and layers keep their order.</param>
    public static string Write(ZEraseMapData level, ZEraseMapData? before = null)
    {
        var full = Parse(level).AsObject();
        LeaveOutUntouched(level, full);
        var fields = Shorten(full, _usual).AsObject();
        SortAs(fields, nameof(ZEraseMapData.targets), nameof(Target.name), before?.targets.Select(goal => goal.name));
        SortAs(fields, nameof(ZEraseMapData.layers), nameof(LayerData.layer), before?.layers.Select(layer => layer.layer));
        var lines = fields.OrderBy(field => Place(field.Key)).Select(field => $"  \"{field.Key}\": " + (field.Value switch
        {
            JsonArray list when field.Key == nameof(ZEraseMapData.layers) => Block(list.Select(layer => Layer(layer!.AsObject(), level.width)), "  "),
            JsonArray list => Block(list.Select(Line), "  "),
            var value => Line(value),
        }));
        return $"{{\n{string.Join(",\n", lines)}\n}}\n";
    }

    private static JsonNode Parse(ZEraseMapData level) => JsonNode.Parse(JsonFields.Write(level))!;

    /// <summary>Removes what the editor adds to every level by itself, and adds again when it loads the file.</summary>
    private static void LeaveOutUntouched(ZEraseMapData level, JsonObject fields)
    {
        if (level.AuthorName == ZEditorUIBuilder.NoAuthor) fields.Remove(nameof(ZEraseMapData.AuthorName));
        if (level.prePlacedElement.TrueForAll(column => column.elements.Length == 0)) fields.Remove(nameof(ZEraseMapData.prePlacedElement));
        fields[nameof(ZEraseMapData.levelProperty)]![nameof(LevelProperty.hidePropList)]!.AsArray()
            .RemoveAll(prop => !(bool)prop![nameof(LevelProperty.propItem.isHide)]!);

        var untouched = ZEditorEraseUI.InitialSpawners().ConvertAll(point => ZEditorEraseUI.SaveCreator(point.cfg, point.type));
        var spawners = fields[nameof(ZEraseMapData.creators)]!.AsArray();
        int used = level.genPositions.Select(pos => pos.creator + 1).Append(1).Max();
        while (spawners.Count > used && spawners.Count <= untouched.Count
            && IsSame(level.creators[spawners.Count - 1], untouched[spawners.Count - 1]))
            spawners.RemoveAt(spawners.Count - 1);
    }

    private static bool IsSame(CreatorData one, CreatorData other) =>
        one.creatorType == other.creatorType && one.elements.SequenceEqual(other.elements);

    private static int Place(string field) =>
        Array.IndexOf(_first, field) is >= 0 and var first ? first : _first.Length + 1 + Array.IndexOf(_last, field);

    /// <summary>Returns a copy without the fields that have their usual value.</summary>
    private static JsonNode Shorten(JsonNode value, JsonNode? usual) => value switch
    {
        JsonObject fields => new JsonObject(
            from field in fields
            let shorter = field.Value == null ? null : Shorten(field.Value, usual?[field.Key])
            where _always.Contains(field.Key) || !IsUsual(shorter, field.Value, usual?[field.Key])
            select KeyValuePair.Create(field.Key, shorter)),
        JsonArray list => new JsonArray([.. list.Select(item => Shorten(item!, null))]),
        _ => value.DeepClone(),
    };

    // An entry of a list has no usual values of its own: there, everything that is empty is left out.
    private static bool IsUsual(JsonNode? shorter, JsonNode? full, JsonNode? usual) => usual != null
        ? JsonNode.DeepEquals(full, usual)
        : shorter is null or JsonObject { Count: 0 } or JsonArray { Count: 0 } || Line(shorter) is "0" or "false" or "\"\"";

    private static void SortAs(JsonObject fields, string list, string key, IEnumerable<string>? order)
    {
        if (order == null || fields[list] is not JsonArray items) return;
        string[] names = [.. order];
        fields[list] = new JsonArray([.. items.Select(item => item!.DeepClone())
            .OrderBy(item => Array.IndexOf(names, (string?)item[key]) is >= 0 and var at ? at : names.Length)]);
    }

    private static string Layer(JsonObject layer, int width)
    {
        var lines = layer.Select(field => $"      \"{field.Key}\": " + (field.Value is JsonArray cells
            ? Block(cells.Select(Line).Chunk(width).Select(row => string.Join(", ", row)), "      ")
            : Line(field.Value)));
        return $"{{\n{string.Join(",\n", lines)}\n    }}";
    }

    private static string Block(IEnumerable<string> lines, string indent) =>
        $"[\n{string.Join(",\n", lines.Select(line => $"{indent}  {line}"))}\n{indent}]";

    private static string Line(JsonNode? value) => value switch
    {
        null => "null",
        JsonObject fields => $"{{{string.Join(", ", fields.Select(field => $"\"{field.Key}\": {Line(field.Value)}"))}}}",
        JsonArray items => $"[{string.Join(", ", items.Select(Line))}]",
        _ => value.ToJsonString(_plain),
    };
}
