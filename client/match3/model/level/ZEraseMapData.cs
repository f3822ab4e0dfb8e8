using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using ZGame;

namespace Cinderhold;

/// <summary>One page of a level as a designer made it, and as its file holds it.</summary>
public sealed partial class ZEraseMapData
{
    public static readonly int MAP_VERSION = 3;

    public string? AuthorName;
    public int version = MAP_VERSION;
    public int width = ZEraseDefine.DEFAULT_MAP_W;
    public int height = ZEraseDefine.DEFAULT_MAP_H;
    public ZMapMode mode;

    /// <summary>Moves or seconds, as the mode says.</summary>
    public int limit = 25;
    public bool manualCount;
    public LevelProperty levelProperty = new();
    public List<LayerData> layers = [];
    public List<PrePlaceList> prePlacedElement = [];
    public List<CreatorData> creators = [];
    public CreatorData? magicBoxCreator;

    /// <summary>How many jam bags may still come; -1 for any number.</summary>
    public int jamBagCountLimit = -1;
    public List<GenPos> genPositions = [];
    public List<Target> targets = [];
    public CollectionTarget collectionTarget = new();
    public List<CoordinatePair> wormHole = [];
    public ItemBoosterConfig itemBoosterConfig = new(0, 0, 0);
    public ItemBoosterConfig cellWeightConfig = new(10, 1, 0);
    public ItemBoosterConfig collectionWeightConfig = new(10, 1, 0);
    public ItemBoosterConfig giftBoxWeightConfig = new(10, 1, 0);
    public List<ZCoordinate> introCells = [];

    // Found anew on the board of each battle.
    [JsonIgnore] public List<ZEraseBalloonBoxElement> balloonBoxElementList = [];
    [JsonIgnore] public List<ZErasePenguinElement> penguinElementList = [];

    public List<RopeData> ropeList = [];
    public int mouseRefreshCount;

    /// <summary>The file it came from, for messages.</summary>
    [JsonIgnore] public string Source = "level";

    private List<CreatorData>? _creatorsAsMade;

    /// <summary>Reads a level file.</summary>
    /// <exception cref="LevelException">The text is no level.</exception>
    public static ZEraseMapData Parse(string json, string source)
    {
        var data = new ZEraseMapData { Source = source };
        try
        {
            JsonFields.Overwrite(data, json);
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            throw new LevelException(source, [error.Message]);
        }
        return data;
    }

    /// <summary>The names of one layer's elements; null when the level has no such layer.</summary>
    public string[]? GetLayer(ZElementLayer layer) => layers.Find(data => data.layer == layer.ToString())?.elements;

    /// <summary>The piece of a cell as the level has it.</summary>
    public ZElementName GetElement(ZCoordinate co) =>
        co.IsInBox(width, height) ? ParseName(GetLayer(ZElementLayer.OBJECT)![co.x + co.y * width]) : ZElementName.NULL;

    public List<ZElementLayer> GetAllLayers() => [.. layers.Select(data => GameUtils.ParseEnum<ZElementLayer>(data.layer))];

    public bool IsJamLevel() => HasTarget(ZLvTarget.JAM);

    public bool IsCoinLevel() => HasTarget(ZLvTarget.COIN);

    private bool HasTarget(ZLvTarget wanted) => targets.Any(target => GameUtils.ParseEnum<ZLvTarget>(target.name) == wanted);

    /// <summary>Brings an old level up to date.</summary>
    public void VersionFix()
    {
        if (version > 2) return;
        version = MAP_VERSION;
        if (IsJamLevel()) FixJamTarget();
    }

    /// <summary>A jam goal asks for every cell that has a piece and no jam yet.</summary>
    public void FixJamTarget()
    {
        string[] objects = GetLayer(ZElementLayer.OBJECT) ?? [], sand = GetLayer(ZElementLayer.SAND) ?? [];
        int count = objects.Where((name, i) => ZEraseDefine.HasCell(ParseName(name)) &&
            sand.ElementAtOrDefault(i) != nameof(ZElementName.JAM)).Count();
        for (int i = 0; i < targets.Count; i++)
            if (targets[i].name == nameof(ZLvTarget.JAM))
                targets[i] = targets[i] with { count = count };
    }

    /// <summary>Shares the spawners of another page.</summary>
    public void SynchronousDropInfo(ZEraseMapData other)
    {
        _creatorsAsMade = null;
        creators = other.creators;
        magicBoxCreator = other.magicBoxCreator;
        jamBagCountLimit = other.jamBagCountLimit;
        genPositions = other.genPositions;
    }

    /// <summary>Makes the most frequent piece of the first spawner come more often, so that matches are easier to find.</summary>
    public void DynamicDifficulty(int force)
    {
        // A restart comes here with the same record: it begins with the rows as they were made, or they would add up.
        _creatorsAsMade ??= creators;
        creators = _creatorsAsMade;
        if (creators.Count == 0) throw new LevelException(Source, ["there is no spawner"]);
        var rows = creators[0].elements;
        int[] normal = [.. Enumerable.Range(0, rows.Count).Where(i => rows[i].v > 0 && IsNormal(rows[i].k))];
        if (normal.Length == 0) return;

        int most = normal.Max(i => rows[i].v);
        int[] tied = [.. normal.Where(i => rows[i].v == most)];
        int chosen = tied.Length == 1 ? tied[0] : ZEraseRandom.RandomElement(tied);

        rows = [.. rows];
        rows[chosen] = rows[chosen] with { v = rows[chosen].v * force };
        creators = [new CreatorData { elements = rows, creatorType = creators[0].creatorType }, .. creators.Skip(1)];
    }

    internal static bool IsNormal(string name) => Enum.TryParse(name, out ZElementName element) &&
        element.ToString() == name && ZEraseDefine.IsNormalElement(element);

    /// <summary>What falls from where, for a log.</summary>
    public string ShowDropInfo()
    {
        var text = new StringBuilder();
        for (int i = 0; i < creators.Count; i++)
        {
            text.Append($"掉落信息第{i}层:\r\n");
            foreach (var row in creators[i].elements)
                if (row.v > 0)
                    text.Append($"元素:{row.k},权重:{row.v}\r\n");
            text.Append('-', 42);
        }
        return text.ToString();
    }

    private static ZElementName ParseName(string text) => GameUtils.ParseEnum<ZElementName>(text);
}
