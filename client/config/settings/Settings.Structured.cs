/*
 * Holds the settings that need more than one plain conversion, and fills them from the table's
 * texts. GenerateMetaPostV3 calls ReadStructured after the plain settings, and that runs one
 * reader for each kind of value, ending with the avatars. Values fetched through Required, which
 * Ints, Floats, BuildingLevel and OccupyTimes use, throw when the name is missing, while Text,
 * Int, Long and Float let it pass with null or a default. An exception stops the run, so fields
 * that come later keep what they held before. Size is the exception to this order, since it is
 * worked out on first use.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <content>
/// Settings whose text holds several values or is converted. A text such as "10001|5" names a building group and a level.
/// </content>
public static partial class Settings
{
    /// <summary>
    /// Gets the same number as initialEnergy, from the one table entry "initialEnergy".
    /// </summary>
    public static int baseStamina;
    public static int initialEnergy;
    public static long timeItemOverflowValue;
    public static long timeItemWasteTipsValue;
    public static float unlockRankList;

    /// <summary>In milliseconds.</summary>
    public static long gatherPrepareTime;

    // Seconds.
    public static int petitionStayTime;
    /// <summary>
    /// In seconds as well; the table value is multiplied by 60.
    /// </summary>
    public static int petitionRefreshTime;
    public static int goldChest;
    public static float performTime;

    public static bool cityFixLevelOpen;
    public static bool workQueueGuideHeroAmountSwitch;
    public static bool shieldLogEntrySwitch;
    /// <summary>
    /// Holds int.MaxValue when the table gives no positive number, so a comparison against elapsed
    /// seconds needs no special case for "not set".
    /// </summary>
    public static int noticeActivityRemovedAfterSeconds;

    public static string[]? actionEnergyCostReduce;
    public static string[]?[]? base_warning_unlock;
    public static Vector2 childBornInterval;
    public static Vector4 bornInterval;
    public static Vector2Int wallZombieRandomRange_csr;
    public static Vector2Int wallZombieRandomRange_gir;
    public static Vector2Int superDefenseCost;
    /// <summary>
    /// Stays as it was, null at first, when the table has no such entry.
    /// </summary>
    public static HashSet<int>? gIRForbiddenServerIDs;

    public static Dictionary<int, int>? infantryCounterRefation;
    public static Dictionary<int, int>? cavalryCounterRefation;
    public static Dictionary<int, int>? archerCounterRefation;
    public static Dictionary<int, int>? stationRefreshCostMap;
    public static Dictionary<int, int>? firstRechargeItemMap;
    public static Dictionary<int, int>? numberOfEvents;
    public static Dictionary<int, float>? defaultVision;
    public static ILDictionary<int, int>? diamondSupplyResourceMap;
    public static ILDictionary<int, int>? resourceUnlockLevelMap;

    public static UnlockFunctionStruct unlockLandInteract;
    /// <summary>
    /// Full asset paths, not the bare names that the table lists.
    /// </summary>
    public static string[]? castleAssets;

    public static float cityWorkerWalkSpeed;
    public static float cityWorkerRunSpeed;
    public static float cityWorkerTrompSpeed;
    /// <summary>
    /// Not in the table: it is three times cityWorkerWalkSpeed, so changing the walking speed
    /// changes this one too.
    /// </summary>
    public static float cityTuicheSpeed;
    public static float cityHeroWalkSpeed;
    public static float cityHeroRunSpeed;
    public static float zombieGroupBornMinTime;
    public static float zombieGroupBornMaxTime;

    public static string? cameraAdjustBoundary;
    public static float cameraAdjustMin;
    public static float cameraAdjustMax;

    /// <summary>
    /// The whole text, kept beside the five numbers taken from it below.
    /// </summary>
    public static string? worldExploreTimeSpd;
    public static float worldExploreTimeFactor;
    public static float worldExploreTimeMultiplier;
    public static float worldExploreTimeDivisor;
    public static float worldExploreTimePower;
    public static float worldExploreTimeAdd;

    public static int vipLoginBasePoint;
    public static int vipLoginGrowPoint;
    public static int vipLoginMaxPoint;
    public static int vipLoginItemId;
    public static int vipLoginItemExpPoint;
    public static int lordTalentResetCostItemId;
    public static int lordTalentResetCostItemCount;
    public static int unlockFashionLv;

    /// <summary>
    /// This and the following pairs come from texts such as "10001|5": the group stays a string,
    /// and the level becomes an int.
    /// </summary>
    public static string? unlockCardDrawBuildingGroupId;
    public static int unlockCardDrawLv;
    public static string? routeDisplayConditionsBuildingGroupId;
    public static int routeDisplayConditionsLv;
    public static string? waysToBuyDiamondsBuildingGroupId;
    public static int waysToBuyDiamondsLv;
    public static string? needMoreSurvivorBuildingGroupId;
    public static int needMoreSurvivorBuildingLv;
    public static string? unlockCollectionWayBuildingGroupId;
    public static int unlockCollectionWayBuildingLv;
    public static string? cityBuyHeroTipBuildingGroupId;
    public static int cityBuyHeroTipBuildingLv;
    public static string? unlockHeroHelpFunction;
    public static string? unlockHeroHelpGroupId;
    public static int unlockHeroHelpLevel;
    public static string? unlockSkillTriggerFunction;
    public static string? unlockSkillTriggerGroupId;
    public static int unlockSkillTriggerLevel;
    public static string? unlockWorkQueueAutoHideBtn;
    public static string? unlockWorkQueueAutoHideBtnGroupId;
    public static int unlockWorkQueueAutoHideBtnLevel;
    public static string? workQueueNormalHeroAmountSwitch;
    public static string? workQueueNormalHeroAmountSwitchGroupId;
    public static int workQueueNormalHeroAmountSwitchLevel;
    public static string? allianceRecommendBuildGroupId;
    public static int allianceRecommendNeedLevel;

    /// <summary>
    /// The unparsed text of the conditions in unlockfuliBtn.
    /// </summary>
    public static string? activityUnlockStr;
    public static IVisibleCondition?[]? unlockfuliBtn;

    public static string? skillTriggerSoldierTypeProperty;
    /// <summary>
    /// The instance stays the same across reads, and ReadMaps writes into it by key. Keys come from
    /// the second part of each entry and values from the first.
    /// </summary>
    public static readonly ILDictionary<int, int> skillTriggerSoldierTypeProperties = new();
    public static string? resourceTypeRelatedJobID;
    public static ILDictionary<int, string>? resourceTypeJobIDMap;
    public static ILDictionary<string, string>? dicWorkerBuildGroupGiftId;
    public static readonly HashSet<string> guideLandSpecialSetting = [];
    public static HashSet<string>? upgradeEffectDisplay;
    public static HashSet<int>? sellResourceTypeSet;
    public static List<string>? useTrueWallWhenUnlockLands;
    public static List<int[]>? kingdomOccupyTime;
    public static List<int[]>? kingdomFamousOccupyTime;
    public static ILDictionary<string, List<Vector2Int>>? heroMovePath;
    public static List<Vector2Int>? crowPosition;
    public static ILDictionary<int, List<string>>? cityUnlockSoldierMap;

    public static string? firstRechargeBGiftId;
    public static string? firstRechargeBPic;
    public static ILDictionary<string, int>? firstRechargeBHeroDict;

    /// <summary>
    /// Size parses this text later, so it must be set before Size is first used.
    /// </summary>
    public static string? worldMapPlayerSize;
    public static Vector2Int[]? worldMapPlayerSizeGrids;
    public static List<string>? allAvatarHeadName;

    /// <summary>The avatars of each group. Those of group 0 are also in groups 1 and 2.</summary>
    public static ILDictionary<int, List<string>>? avatarData;

    // These fields are not in the table. Other code sets them.
    public static int cityOrderNum;
    public static IVisibleCondition?[]? unlockFood;
    public static IVisibleCondition?[]? unlockWood;
    public static bool newLogin;

    /// <summary>
    /// Null means not worked out yet. Init resets it so that Size follows a newly read
    /// worldMapPlayerSize; once filled, it ignores changes to that text until the next Init.
    /// </summary>
    private static Vector2Int? _size;

    /// <summary>The number of tiles that a player's city takes on the world map.</summary>
    public static Vector2Int Size => _size ??= CommonUtil.GetVector2IntSize(worldMapPlayerSize);

    /// <summary>
    /// Rebuilds both avatar collections from entries of the form name|group. For "a|0,b|1,c|2" the
    /// loop gives group 0 [a], group 1 ["", b] and group 2 ["", c]; the shared names are then
    /// added, which makes group 1 ["", a, b] and group 2 ["", a, c]. An entry without "|" throws,
    /// and so does a dictionary without "avatarData".
    /// </summary>
    public static void InitAvatorSetting(Dictionary<string, string> properties)
    {
        allAvatarHeadName = [];
        avatarData = new ILDictionary<int, List<string>>();
        foreach (string entry in properties["avatarData"].Split(','))
        {
            string[] parts = entry.Split('|');
            string name = parts[0];
            // A group that is not a number counts as group 0, so its name is shared with groups 1
            // and 2.
            int group = MetaNumber.TryParse(parts[1], out int number) ? number : 0;

            // The empty name at the start stands for the player's own picture.
            if (!avatarData.TryGetValue(group, out var names)) avatarData.Add(group, names = group == 0 ? [] : [""]);
            names.Add(name);
            // A name listed under several groups appears here once, in the order of first
            // appearance, and the empty name is left out.
            if (name != "" && !allAvatarHeadName.Contains(name)) allAvatarHeadName.Add(name);
        }
        // This has to wait until the loop is done, as group 0 entries may stand anywhere in the
        // text. Inserting at index 1 keeps the empty name first. A group with no entries of its
        // own is not created here, so it does not receive the shared names.
        foreach (int group in (int[])[1, 2])
            if (avatarData.TryGetValue(0, out var common) && avatarData.TryGetValue(group, out var names)) names.InsertRange(1, common);
    }

    /// <summary>
    /// Reads the single values first and then the groups. The readers below do not use each other's
    /// fields, but an exception in one of them skips those that follow.
    /// </summary>
    private static void ReadStructured()
    {
        baseStamina = initialEnergy = Int("initialEnergy", -1);
        // Long gives -1 when the entry is missing or is not a number, and both fields then hold
        // -1.
        timeItemOverflowValue = timeItemWasteTipsValue = Long("timeItemOverflowValue");
        unlockRankList = Int("unlockRankList", -1);
        // The cast applies before the multiplication, so only whole seconds count: 2.7 becomes 2
        // and then 2000.
        gatherPrepareTime = (long)Float("gatherPrepareTime", 0) * 1000;
        // The default is multiplied too, so a missing entry gives -60 here, not -1. Code that
        // tests for "not set" should test for a negative number.
        petitionStayTime = Int("petitionStayTime", -1) * 60;
        petitionRefreshTime = Int("petitionRefreshTime", -1) * 60;
        // The default of 10 becomes 36000.
        goldChest = Int("goldChest", 10) * 3600;
        // Scales a whole number down by a thousand: 1500 becomes 1.5, and a missing entry gives
        // -0.001.
        performTime = (float)(Int("heroHelpBuildActionTime", -1) * 0.001);
        // Any positive number turns this on, whereas the two switches below need exactly 1.
        cityFixLevelOpen = Int("cityFixLevelOpen", 0) > 0;
        workQueueGuideHeroAmountSwitch = Int("workQueueGuideHeroAmountSwitch", -1) == 1;
        shieldLogEntrySwitch = Int("shieldLogEntrySwitch", 0) == 1;
        int removedAfter = Int("noticeActivityRemovedAfterSeconds", -1);
        // Zero, negative numbers and a missing entry all mean that the limit is practically never
        // reached.
        noticeActivityRemovedAfterSeconds = removedAfter < 1 ? int.MaxValue : removedAfter;
        // The current value serves as the default, so a table without these names leaves both
        // sizes of MapPlaceConfig unchanged.
        MapPlaceConfig.HALF_BLACK_AREA_SIZE = Int("worldBlackLandRegion", MapPlaceConfig.HALF_BLACK_AREA_SIZE);
        MapPlaceConfig.HALF_BLACK_FORBIDDEN_AREA_SIZE = Int("worldProhibitTranslateRegion", MapPlaceConfig.HALF_BLACK_FORBIDDEN_AREA_SIZE);

        ReadLists();
        ReadSpeedsAndTimes();
        ReadBuildingLevels();
        ReadMaps();
        ReadPlaces();
        // The result is not needed. The call records the name as read, so GetUnreadNames does not
        // report it, and it throws an exception that names the setting before InitAvatorSetting
        // looks the key up directly.
        Required("avatarData");
        InitAvatorSetting(properties);
    }

    /// <summary>
    /// Mixes required and optional lists: only actionEnergyCostReduce and castleSuiface stop the
    /// load when they are missing.
    /// </summary>
    private static void ReadLists()
    {
        actionEnergyCostReduce = Required("actionEnergyCostReduce").Split('|');
        base_warning_unlock = CommonUtil.StrToStringTwoArr(Text("base_warning_unlock"));
        // Parts that are not numbers are passed over, so "12|x|30" gives 12 and 30.
        if (Text("gIRForbiddenServerIDs") is { } servers)
            gIRForbiddenServerIDs = [.. from part in servers.Split('|') where MetaNumber.TryParse(part, out int _) select MetaNumber.ParseInt(part)];
        unlockLandInteract = new UnlockFunctionStruct(CommonUtil.SplitStringToIntArray(Text("unlockLandInteract"), ','));
        castleAssets = Array.ConvertAll(Required("castleSuiface").Split(','), name => "WorldMap/Buildings/" + name);
        // Adds to the existing set, as the field is readonly; a missing entry adds nothing.
        guideLandSpecialSetting.UnionWith(Text("guideLandSpecialSetting")?.Split('|') ?? []);
        if (Text("upgradeEffectDisplay") is { } effects) upgradeEffectDisplay = [.. effects.Split(',')];
        sellResourceTypeSet = CommonUtil.SplitStringToIntSet(Text("sellResourceType"), '|');
        // The four listed ids apply when the splitter returns null.
        useTrueWallWhenUnlockLands = CommonUtil.SplitStrToList(Text("useTrueWallWhenUnlockLands"), ',') ?? ["27", "28", "35", "36"];
    }

    /// <summary>
    /// Splits number lists whose meaning depends on position, so the order in the table matters.
    /// Most are indexed without a length check, and a list that is too short throws.
    /// </summary>
    private static void ReadSpeedsAndTimes()
    {
        float[] worker = Floats("workerMoveSpeed", '|');
        cityWorkerWalkSpeed = worker[0];
        cityWorkerRunSpeed = worker[1];
        cityWorkerTrompSpeed = worker[2];
        cityTuicheSpeed = cityWorkerWalkSpeed * 3;
        // Parsed as ints although the fields are floats, so hero speeds are whole numbers, unlike
        // the worker speeds above.
        int[] hero = Ints("playerMoveSpeed", '|');
        (cityHeroWalkSpeed, cityHeroRunSpeed) = (hero[0], hero[1]);
        float[] corpses = Floats("CorpseTime", '|');
        (zombieGroupBornMinTime, zombieGroupBornMaxTime) = (corpses[0], corpses[1]);
        childBornInterval = CommonUtil.SplitStringToVector2(Text("childBornInterval"), ',');
        bornInterval = CommonUtil.SplitStringToVector4(Text("bornInterval"), ',');

        cameraAdjustBoundary = Required("cameraAdjustBoundary");
        // Reads the same entry a second time to get the numbers, the minimum first and the maximum
        // second.
        float[] boundary = Floats("cameraAdjustBoundary", ',');
        (cameraAdjustMin, cameraAdjustMax) = (boundary[0], boundary[1]);

        worldExploreTimeSpd = Text("worldExploreTimeSpd");
        // All five numbers are taken or none: with fewer, or with no list at all, the five fields
        // keep their values, which are 0 at first.
        if (CommonUtil.SplitStringToFloatArray(worldExploreTimeSpd, ',') is { Length: > 4 } explore)
        {
            worldExploreTimeFactor = explore[0];
            worldExploreTimeMultiplier = explore[1];
            worldExploreTimeDivisor = explore[2];
            worldExploreTimePower = explore[3];
            worldExploreTimeAdd = explore[4];
        }

        int[] login = Ints("vipLoginExp", '|');
        vipLoginBasePoint = login[0];
        vipLoginGrowPoint = login[1];
        vipLoginMaxPoint = login[2];
        // The item id and its points are optional but belong together. With "10|5|50" only the
        // three point fields are set; a longer list must have at least five numbers.
        if (login.Length > 3) (vipLoginItemId, vipLoginItemExpPoint) = (login[3], login[4]);
        // Here ":" separates the item id from the count.
        int[] reset = Ints("lordTalentReset", ':');
        (lordTalentResetCostItemId, lordTalentResetCostItemCount) = (reset[0], reset[1]);

        kingdomOccupyTime = OccupyTimes("europeatwarking");
        kingdomFamousOccupyTime = OccupyTimes("europeatwarming");
    }

    /// <summary>
    /// Splits each "group|level" text into its two fields. BuildingLevel needs both parts, so apart
    /// from allianceRecommendCondition and unlockfuliBtn a missing entry stops the load.
    /// </summary>
    private static void ReadBuildingLevels()
    {
        // Only the level is kept; the group in the text is dropped.
        unlockFashionLv = BuildingLevel("unlockFashion").Level;
        (unlockCardDrawBuildingGroupId, unlockCardDrawLv) = BuildingLevel("unlockCardDraw");
        (routeDisplayConditionsBuildingGroupId, routeDisplayConditionsLv) = BuildingLevel("routeDisplayConditions");
        (waysToBuyDiamondsBuildingGroupId, waysToBuyDiamondsLv) = BuildingLevel("waysToBuyDiamonds");
        (needMoreSurvivorBuildingGroupId, needMoreSurvivorBuildingLv) = BuildingLevel("collectionDescription");
        (unlockCollectionWayBuildingGroupId, unlockCollectionWayBuildingLv) = BuildingLevel("unlockCollectionWay");
        (cityBuyHeroTipBuildingGroupId, cityBuyHeroTipBuildingLv) = BuildingLevel("cityBuyHeroPop");

        // The whole text is stored next to its parts, so "10001|5" fills this field as it stands,
        // the group with "10001" and the level with 5.
        unlockHeroHelpFunction = Text("unlockHeroHelpFunction");
        (unlockHeroHelpGroupId, unlockHeroHelpLevel) = BuildingLevel("unlockHeroHelpFunction");
        unlockSkillTriggerFunction = Text("unlockSkillTriggerFunction");
        (unlockSkillTriggerGroupId, unlockSkillTriggerLevel) = BuildingLevel("unlockSkillTriggerFunction");
        unlockWorkQueueAutoHideBtn = Text("unlockWorkQueueAutoHideBtn");
        (unlockWorkQueueAutoHideBtnGroupId, unlockWorkQueueAutoHideBtnLevel) = BuildingLevel("unlockWorkQueueAutoHideBtn");
        workQueueNormalHeroAmountSwitch = Text("workQueueNormalHeroAmountSwitch");
        (workQueueNormalHeroAmountSwitchGroupId, workQueueNormalHeroAmountSwitchLevel) = BuildingLevel("workQueueNormalHeroAmountSwitch");

        (allianceRecommendBuildGroupId, allianceRecommendNeedLevel) = ("10001", 4);
        // Group 10001 at level 4, set just above, stays in force when the entry is missing or has
        // no "|". The check also protects BuildingLevel, which would throw in both cases.
        if (Text("allianceRecommendCondition") is { } recommend && recommend.Contains('|'))
            (allianceRecommendBuildGroupId, allianceRecommendNeedLevel) = BuildingLevel("allianceRecommendCondition");

        activityUnlockStr = Text("unlockfuliBtn");
        unlockfuliBtn = GetVisibleConditions(activityUnlockStr);
    }

    /// <summary>
    /// Builds the lookup tables. The separators differ from one setting to the next, so each call
    /// must match the way its own row is written.
    /// </summary>
    private static void ReadMaps()
    {
        CommonUtil.ParseToDictionary(Required("infantryLimit"), ',', '|', out infantryCounterRefation);
        CommonUtil.ParseToDictionary(Required("cavalryLimit"), ',', '|', out cavalryCounterRefation);
        CommonUtil.ParseToDictionary(Required("archerLimit"), ',', '|', out archerCounterRefation);
        CommonUtil.ParseToDictionary(Required("stationRefreshCost"), ',', '|', out stationRefreshCostMap);
        CommonUtil.ParseToDictionary(Required("firstRecharge"), ',', '|', out firstRechargeItemMap);
        CommonUtil.ParseToDictionary(Required("numberofevents"), ',', '|', out numberOfEvents);
        // The one entry among these parser calls that may be missing; the parser then gets null.
        CommonUtil.ParseToDictionary(Text("defaultVision"), ',', '|', out defaultVision);
        CommonUtil.ParseToILDictionary(Required("diamondSupplyResource"), '|', ':', out diamondSupplyResourceMap);
        CommonUtil.ParseToILDictionary2(Required("resourceUnlockCityLevel"), '|', ':', out resourceUnlockLevelMap);
        CommonUtil.ParseToILDictionary(Required("giftBagOfSuperHouse"), ',', '|', out dicWorkerBuildGroupGiftId);

        skillTriggerSoldierTypeProperty = Text("skillTriggerSoldierTypeProperty");
        // The order is reversed on purpose of lookup: "3|7" stores 3 under key 7. Entries with
        // fewer than two parts or with a part that is not a number are skipped, and a repeated key
        // keeps the last value.
        foreach (string[] pair in Pairs(skillTriggerSoldierTypeProperty, ',', '|'))
            if (MetaNumber.TryParse(pair[0], out int value) && MetaNumber.TryParse(pair[1], out int key)) skillTriggerSoldierTypeProperties[key] = value;

        resourceTypeRelatedJobID = Required("resourceTypeRelatedJobID");
        resourceTypeJobIDMap = new ILDictionary<int, string>();
        // An entry such as "2|501" maps the number 2 to the text "501". Nothing is filtered here,
        // so an entry without "|" throws.
        foreach (string entry in resourceTypeRelatedJobID.Split(','))
            resourceTypeJobIDMap.Add(MetaNumber.ParseInt(entry.Split('|')[0]), entry.Split('|')[1]);

        cityUnlockSoldierMap = new ILDictionary<int, List<string>>();
        // Three levels of separators: "3|a,b;4|c" gives 3 the list [a, b] and 4 the list [c]. A
        // missing entry leaves the map empty, not null.
        foreach (string[] pair in Pairs(Text("TownHallUnlockSoldierLevel"), ';', '|'))
            cityUnlockSoldierMap.Add(MetaNumber.ParseInt(pair[0]), [.. pair[1].Split(',')]);

        // The text must have exactly three parts, as in "G,7|2,P": gift G, hero 7 with the number
        // 2, picture P. With any other count, or no entry, the fields keep their values.
        if (Text("fortuneCatRechargeAbuildingBbuildingAndhero")?.Split(',') is [var gift, var hero, var picture])
        {
            (firstRechargeBGiftId, firstRechargeBPic) = (gift, picture);
            // Checked separately, so a hero part of another shape still leaves the gift and the
            // picture set.
            if (hero.Split('|') is [var id, var count])
            {
                firstRechargeBHeroDict = new ILDictionary<string, int>();
                firstRechargeBHeroDict.Add(id, MetaNumber.ParseInt(count));
            }
        }
    }

    private static void ReadPlaces()
    {
        // The ranges are parsed as floats and then floored to whole numbers.
        wallZombieRandomRange_csr = Vector2Int.Floor(CommonUtil.SplitStringToVector2(Text("wallZombieRandomRange_csr"), '|'));
        wallZombieRandomRange_gir = Vector2Int.Floor(CommonUtil.SplitStringToVector2(Text("wallZombieRandomRange_gir"), '|'));
        superDefenseCost = CommonUtil.GetVector2IntSize(Text("superDefenseCost"));
        worldMapPlayerSize = Text("worldMapPlayerSize");
        // The grids are worked out right away, while Size waits for its first use; both come from
        // the same text.
        worldMapPlayerSizeGrids = CommonUtil.GetVector2IntArrBySize(worldMapPlayerSize);

        heroMovePath = new ILDictionary<string, List<Vector2Int>>();
        // For "a|1,2,3,4" the path a becomes (1,2), (3,4). The numbers are taken two at a time,
        // and a last one without a partner is dropped.
        foreach (string[] path in Pairs(Text("heroMovePath"), ';', '|'))
            heroMovePath.Add(path[0], [.. Array.ConvertAll(path[1].Split(','), MetaNumber.ParseInt).Chunk(2)
                .Where(p => p.Length == 2).Select(p => new Vector2Int(p[0], p[1]))]);

        // The 5 is only the starting capacity; more places can be added.
        crowPosition = new List<Vector2Int>(5);
        // The separators swap roles compared with most settings here: "1,2|3,4" is the two places
        // (1,2) and (3,4).
        foreach (string[] place in Pairs(Text("crowPosition"), '|', ','))
            crowPosition.Add(new Vector2Int(MetaNumber.ParseInt(place[0]), MetaNumber.ParseInt(place[1])));
    }

    /// <summary>
    /// Required has already thrown for a missing name, so the splitter gets a real text, and the
    /// "!" relies on that.
    /// </summary>
    private static int[] Ints(string key, char separator) => CommonUtil.SplitStringToIntArray(Required(key), separator)!;

    private static float[] Floats(string key, char separator) => CommonUtil.SplitStringToFloatArray(Required(key), separator)!;

    /// <summary>
    /// Splits "10001|5" into ("10001", 5). It throws when the name is missing or the text has no
    /// "|"; parts after the second are ignored.
    /// </summary>
    private static (string Group, int Level) BuildingLevel(string key)
    {
        string[] parts = Required(key).Split('|');
        return (parts[0], MetaNumber.ParseInt(parts[1]));
    }

    /// <summary>The entries of a text with at least two parts; none for null.</summary>
    private static IEnumerable<string[]> Pairs(string? text, char entrySeparator, char partSeparator) =>
        (text ?? "").Split(entrySeparator).Select(entry => entry.Split(partSeparator)).Where(parts => parts.Length > 1);

    /// <summary>
    /// Reads a list of number lists, so "0|5,10|20" first gives [0, 5] and [10, 20]. At least two
    /// entries are needed because of the next step.
    /// </summary>
    private static List<int[]> OccupyTimes(string key)
    {
        List<int[]> times = [.. Required(key).Split(',').Select(entry => CommonUtil.SplitStringToIntArray(entry, '|')!)];
        // The first entry takes over the first number of the second, so the example ends as [10,
        // 5] and [10, 20]. The first number written in the table is not used.
        times[0][0] = times[1][0];
        return times;
    }
}
