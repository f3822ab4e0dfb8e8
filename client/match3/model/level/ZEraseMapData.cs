using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using ZGame;

namespace Cinderhold;

/// <summary>The design of one page of a level, as stored in its file.</summary>
public sealed partial class ZEraseMapData
{
    public static readonly int MAP_VERSION = 3;

    public string? AuthorName;
    public int version = MAP_VERSION;
    public int width = ZEraseDefine.DEFAULT_MAP_W;
    public int height = ZEraseDefine.DEFAULT_MAP_H;
    public ZMapMode mode;

    /// <summary>The limit in moves or seconds, depending on the mode.</summary>
    public int limit = 25;
    public bool manualCount;
    public LevelProperty levelProperty = new();
    public List<LayerData> layers = [];
    public List<PrePlaceList> prePlacedElement = [];
    public List<CreatorData> creators = [];
    public CreatorData? magicBoxCreator;

    /// <summary>The number of jam bags that can still appear; -1 for no limit.</summary>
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

    // The balloon boxes on the board. Each battle fills the list anew.
    [JsonIgnore] public List<ZEraseBalloonBoxElement> balloonBoxElementList = [];
    [JsonIgnore] public List<ZErasePenguinElement> penguinElementList = [];

    public List<RopeData> ropeList = [];
    public int mouseRefreshCount;

    /// <summary>The name of the level's file for error messages.</summary>
    [JsonIgnore] public string Source = "level";

    private List<CreatorData>? _creatorsAsMade;

    /// <summary>Parses a level file.</summary>
    /// <exception cref="LevelException">The text is not a valid level.</exception>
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

    /// <summary>Returns the element names of a layer, or null when the level doesn't have the layer.</summary>
    public string[]? GetLayer(ZElementLayer layer) => layers.Find(data => data.layer == layer.ToString())?.elements;

    /// <summary>Returns the piece that the level file has in a cell.</summary>
    public ZElementName GetElement(ZCoordinate co) =>
        co.IsInBox(width, height) ? ParseName(GetLayer(ZElementLayer.OBJECT)![co.x + co.y * width]) : ZElementName.NULL;

    public List<ZElementLayer> GetAllLayers() => [.. layers.Select(data => GameUtils.ParseEnum<ZElementLayer>(data.layer))];

    public bool IsJamLevel() => HasTarget(ZLvTarget.JAM);

    public bool IsCoinLevel() => HasTarget(ZLvTarget.COIN);

    private bool HasTarget(ZLvTarget wanted) => targets.Any(target => GameUtils.ParseEnum<ZLvTarget>(target.name) == wanted);

    /// <summary>Converts a level of an old version.</summary>
    public void VersionFix()
    {
        if (version > 2) return;
        version = MAP_VERSION;
        if (IsJamLevel()) FixJamTarget();
    }

    /// <summary>Sets the number of a jam goal to the number of cells that have a piece but no jam yet.</summary>
    public void FixJamTarget()
    {
        string[] objects = GetLayer(ZElementLayer.OBJECT) ?? [], sand = GetLayer(ZElementLayer.SAND) ?? [];
        int count = objects.Where((name, i) => ZEraseDefine.HasCell(ParseName(name)) &&
            sand.ElementAtOrDefault(i) != nameof(ZElementName.JAM)).Count();
        for (int i = 0; i < targets.Count; i++)
            if (targets[i].name == nameof(ZLvTarget.JAM))
                targets[i] = targets[i] with { count = count };
    }

    /// <summary>Uses the spawners of another page.</summary>
    public void SynchronousDropInfo(ZEraseMapData other)
    {
        _creatorsAsMade = null;
        creators = other.creators;
        magicBoxCreator = other.magicBoxCreator;
        jamBagCountLimit = other.jamBagCountLimit;
        genPositions = other.genPositions;
    }

    /// <summary>Multiplies the weight of the first spawner's most frequent piece, so that matches are easier to find.</summary>
    public void DynamicDifficulty(int force)
    {
        // A restarted battle calls this method again on the same record. It starts from the original weights, so that the
        // multiplications don't add up.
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

    /// <summary>Describes the sources of new pieces for a log.</summary>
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
