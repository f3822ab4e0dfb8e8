/*
 * Turns one table row into an area of the city. UpdatePropertyFrom copies the plain columns,
 * derives the coordinates from the id, splits the compound columns through ReadPair, ReadMonsters
 * and ReadFog, and finally enters the area in the static indexes. The small query methods work on
 * the parsed fields, and only GetFightPower looks into another table, that of the NPCs. Parsing
 * thus changes shared state as well as this object.
 */
using System.Collections.Generic;
using System.Linq;
using Selvane.Config;

namespace Cinderhold;

/// <summary>
/// One of the square areas of the city that the player wins back: its position in the order, the conditions to unlock and explore
/// it, its guard, and its story.
/// </summary>
public partial class InnermapMeta : MetaBase<InnermapMeta>
{
    /// <summary>The number of the area, which is also its id.</summary>
    public int index;

    /// <summary>The position in the order of unlocking; -1 for none.</summary>
    public int order;
    public int defaultState;
    public int needLevel;
    /// <summary>
    /// Stays -1, with resNeed at 0, unless "needResource" holds exactly two numbers.
    /// </summary>
    public int resType = -1;
    public int resNeed;
    public int power;
    public string? getDrop;
    public int timeLineRotate;
    public string? timeLineName;
    public int timeLineForce;
    public bool forcePlayTimeLine;
    public string? enventpos;
    /// <summary>
    /// Both coordinates stay -1 unless "enventpos" holds exactly two numbers, so -1 marks an area
    /// without a parsed bubble position.
    /// </summary>
    public int eventBubbleX = -1;
    public int eventBubbleY = -1;
    public string? exploration;
    /// <summary>
    /// Comes from the first number of "exploration" and serves as the key of the building index, so
    /// lookups must use the same string form.
    /// </summary>
    public string? exploreNeedBuilding;
    public int exploreNeedBuildingLevel;
    public string? explorationReward;
    public int explorationTime;
    public int camerGird;
    public string? monsterid;
    public int chapter;
    public string? title;
    public string? storyText;
    public string? innermapUnlockId;
    public string? coverId;
    public int outlineOrder;
    public string? needChapter;

    /// <summary>The monster on each cover of the area; null when there are none.</summary>
    public ILDictionary<string, string>? innermapMonsters;
    public string? monsterCover;

    /// <summary>The area that must be unlocked before this one can be explored.</summary>
    public string? preNeedUnlockId;
    public PuzzleMiniData? puzzleMiniData;
    public string? exploreMission;
    /// <summary>
    /// Filled from "frogParam", as number and value; empty when the column is.
    /// </summary>
    public readonly Dictionary<int, float> dicFrogParam = [];
    public string? innermapMissionId;
    public string? explorationDesc;
    public string[]? explorationReportHero;
    public string[]? explorationReportBuild;
    public string[]? explorationReportChest;
    public string? explorationReportDesc;

    public readonly int size = CityConst.UNLOCK_AREA_SIZE;

    // The first tile of the area, and the area's column and row.
    public int x;
    public int y;
    public int areaX;
    public int areaY;

    /// <summary>
    /// The middle tile of the area. The division drops any remainder, so a size of 5 would give x +
    /// 2.
    /// </summary>
    public int Meta_x => x + size / 2;
    public int Meta_y => y + size / 2;

    /// <summary>
    /// One non-empty part of the report is enough.
    /// </summary>
    public bool HasReportDisplay() =>
        explorationReportHero is { Length: > 0 } || explorationReportBuild is { Length: > 0 } || explorationReportChest is { Length: > 0 }
        || !string.IsNullOrEmpty(explorationReportDesc);

    /// <summary>The strength of the guard or, without a guard, of the area.</summary>
    public long GetFightPower() => string.IsNullOrEmpty(monsterid) ? power : NpcMeta.Get(monsterid)?.power ?? power;

    /// <summary>
    /// Looks only at the monsters on covers; the guard in monsterid does not count here.
    /// </summary>
    public bool IsAreaHasMonstersToFight() => innermapMonsters is { Count: > 0 };

    /// <summary>
    /// Gives an empty string, not null, when there is no cover id or the area has no monsters.
    /// </summary>
    public string? GetMonserIdByCoverId(string? monsterCoverId) =>
        string.IsNullOrEmpty(monsterCoverId) || innermapMonsters == null ? "" : innermapMonsters[monsterCoverId];

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        // The id must be numeric, since the coordinates below are computed from this number.
        index = MetaNumber.ParseInt(id);
        // A missing order becomes -1, which AddToIndexes takes as the sign to leave the area out
        // of orderMap.
        order = row.ReadInt("order", -1);
        defaultState = row.ReadInt("defaultState");
        needLevel = row.ReadInt("needLevel");
        power = row.ReadInt("power");
        getDrop = row.ReadString("getDrop");
        timeLineRotate = row.ReadInt("timeLineRotate");
        timeLineName = row.ReadString("timeLineName");
        timeLineForce = row.ReadInt("timeLineForce");
        // Only the value 1 forces the timeline; timeLineForce keeps the raw number.
        forcePlayTimeLine = timeLineForce == 1;
        enventpos = row.ReadString("enventpos");
        exploration = row.ReadString("exploration");
        explorationReward = row.ReadString("explorationReward");
        explorationTime = row.ReadInt("explorationTime");
        camerGird = row.ReadInt("camerGird");
        monsterid = row.ReadString("monsterid");
        chapter = row.ReadInt("chapter");
        title = row.ReadString("title");
        storyText = row.ReadString("storyText");
        innermapUnlockId = row.ReadString("innermapUnlockId");
        coverId = row.ReadString("coverId");
        outlineOrder = row.ReadInt("outline");
        needChapter = row.ReadString("needChapter");
        // The column is called "innermapId", but it holds the id of the required earlier area, not
        // the id of this row.
        preNeedUnlockId = row.ReadString("innermapId");
        exploreMission = row.ReadString("exploreMission");
        innermapMissionId = row.ReadString("innermapMissionIdNew");
        explorationDesc = Language.GetContent(row.ReadString("explorationDesc"));
        explorationReportHero = CommonUtil.SplitString(row.ReadString("explorationReportHero"), ',');
        explorationReportBuild = CommonUtil.SplitString(row.ReadString("explorationReportBuild"), ',');
        explorationReportChest = CommonUtil.SplitString(row.ReadString("explorationReportChest"), ',');
        explorationReportDesc = Language.GetContent(row.ReadString("explorationReportDesc"));
        CityUtils.UnlockIdToCoordinate(index, out x, out y);
        CityUtils.UnlockIdToAreaCoord(index, out areaX, out areaY);

        // These patterns match two numbers exactly. A null or an array of another length fails the
        // match, and the fields keep their defaults.
        if (ReadPair(row, "needResource") is [var type, var need]) (resType, resNeed) = (type, need);
        if (ReadPair(row, "enventpos") is [var bubbleX, var bubbleY]) (eventBubbleX, eventBubbleY) = (bubbleX, bubbleY);
        // The same column is also kept as raw text in the exploration field. A second number of 3
        // means that the building must reach level 3.
        if (ReadPair(row, "exploration") is [var building, var level])
        {
            // The cast keeps the low 16 bits, so a building number must lie between 0 and 65535 to
            // survive unchanged.
            exploreNeedBuilding = CommonUtil.GetUnsignedShortIntString((ushort)building);
            exploreNeedBuildingLevel = level;
        }
        ReadMonsters(row.ReadString("coverMonster"));
        ReadFog(row.ReadString("frogParam"));
        if (ReadPair(row, "triggerEvent") is { Length: > 0 } puzzle)
            puzzleMiniData = new PuzzleMiniData { levelType = (PuzzleMiniLevelType)puzzle[0], levelId = puzzle[1] };
        // Has to come last: the indexes use the id, the order and the conditions read above, and
        // exploreNeedBuilding is set only by the pair parsing.
        AddToIndexes();
    }

    /// <summary>
    /// Does not check the length, despite its name; callers do that with their patterns. A null
    /// result fails those patterns too.
    /// </summary>
    private static int[]? ReadPair(IMetaKeyValueCollection row, string column) => CommonUtil.SplitStringToIntArray(row.ReadString(column), '|');

    private void ReadMonsters(string? text)
    {
        // Leaves innermapMonsters and monsterCover null, which the query methods read as no
        // monsters.
        if (string.IsNullOrEmpty(text)) return;
        CommonUtil.ParseToILDictionary(text, ',', '|', out innermapMonsters);
        // Keeps the text before the first bar, so "12|301" gives "12".
        monsterCover = text.Split('|')[0];
    }

    /// <summary>
    /// "1:0.5|2:3" gives 1 = 0.5 and 2 = 3. Parts without a colon are skipped, which also covers
    /// null and empty text, and a repeated number keeps its last value.
    /// </summary>
    private void ReadFog(string? text)
    {
        foreach (string[] entry in (text ?? "").Split('|').Select(part => part.Split(':')))
            if (entry.Length > 1) dicFrogParam[MetaNumber.ParseInt(entry[0])] = MetaNumber.ParseFloat(entry[1]);
    }
}
