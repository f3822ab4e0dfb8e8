/*
 * Holds atlas names as constants, and as lists that can be given to MultipleAtlasSpriteWrapper as
 * its search order. A name serves both as the key in the index of UIAtlasSpriteInfoCollector and
 * as the end of the load path, so it must match in both places. The lists repeat the names as
 * literals instead of using the constants, so a renamed atlas has to be changed in both.
 */
namespace Cinderhold;

/// <summary>The names of the sprite atlases, and the lists of atlases that are searched for each kind of icon.</summary>
public static class AtlasNameConst
{
    public const string NewIconAtlas = "NewItemAtlas";
    public const string ICON01 = "Icon01Atlas";
    public const string ICON02 = "Icon02Atlas";
    public const string ICON03 = "Icon03Atlas";
    public const string ICON04 = "Icon04Atlas";
    public const string COMMON = "CommonAtlas";
    public const string COMMON2 = "Common2Atlas";
    public const string MAINUI = "MainUIAtlas";
    public const string CHAT = "ChatAtlas";
    public const string SOLDIER = "SoldierAtlas";
    /// <summary>
    /// NEWALLIANCETECHNOLOGY has the same value, so the two must change together.
    /// </summary>
    public const string TECHNOLOGY = "NewAllianceTechnologyAtlas";
    public const string TECHNOLOGY2 = "NewTechnologyAtlas";
    public const string TECHNOLOGICON = "NewTechnologyIconAtlas";
    public const string BUILDING = "BuildingAtlas";
    public const string HERO = "HeroAtlas";
    public const string CITY_SCENE = "CitySceneAtlas";
    public const string HERO2 = "Hero2Atlas";
    public const string EVENT = "EventAtlas";
    public const string ALLIANCE = "AllianceAtlas";
    public const string Fashion = "FashionAtlas";
    public const string PAY = "PayAtlas";
    public const string FLAG = "FlagAtlas";
    public const string FLAG2 = "Flag2Atlas";
    public const string ITEM = "ItemAtlas";
    public const string MISSION = "MissionAtlas";
    public const string MAPITEM = "MapItemAtlas";
    public const string PAY2 = "Pay2Atlas";
    public const string Ceremony = "CeremonyAtlas";
    public const string WelfareCenter = "WelfareCenterAtlas";
    public const string MiniPuzzleElement = "PuzzleMiniPiecesAtlas";
    public const string MiniPuzzleElement2 = "PuzzleMiniPieces2Atlas";
    public const string MiniPuzzleElementGuide = "PuzzleMiniPiecesGuideAtlas";
    public const string PuzzleMiniTarget = "PuzzleMiniTargetAtlas";
    public const string NEWCOMMON = "NewCommonAtlas";
    public const string NEWCOMMON2 = "NewCommon2Atlas";
    public const string NEWALLIANCE = "NewAllianceAtlas";
    public const string NEWSOLDIER = "NewSoldierAtlas";
    public const string EquipmentCommon = "EquipmentCommonAtlas";
    public const string EquipmentItem = "EquipmentItemAtlas";
    public const string NEWMAINUIATLAS = "NewMainUIAtlas";
    public const string NEWHERO = "NewHeroAtlas";
    public const string PUZZLE1SKILL = "PuzzleSkillAtlas";
    public const string PUZZLE2SKILL = "PuzzleSkill2Atlas";
    public const string PUZZLE3SKILL = "PuzzleSkill3Atlas";
    public const string SLGSKILL = "NewSkillAtlas";
    /// <summary>
    /// The digit differs from the one in the atlas name: NEWITEM1 is NewItemAtlas, like
    /// NewIconAtlas, while NEWITEM2 is NewItem1Atlas.
    /// </summary>
    public const string NEWITEM1 = "NewItemAtlas";
    public const string NEWITEM2 = "NewItem1Atlas";
    public const string ITEM1 = "Item1Atlas";
    public const string ITEM2 = "Item2Atlas";
    public const string NEWALLIANCETECHNOLOGY = "NewAllianceTechnologyAtlas";
    public const string NewPuzzleSkillAtlas = "NewPuzzleSkillAtlas";
    public const string NewUniversalAtlas = "NewUniversalAtlas";
    public const string NewMiniPuzzleTowerAtlas = "NewMiniPuzzleTowerAtlas";
    public const string NewQueue = "NewQueueAtlas";
    public const string BuffItem = "BuffItemAtlas";
    public const string SkinItem = "SkinItemAtlas";

    /// <summary>
    /// Order matters, because a query returns the first atlas that contains the sprite: one that is
    /// in both Icon01Atlas and HeroAtlas is taken from Icon01Atlas. The wrapper keeps the array it
    /// is given, so writing to an element also changes the search of existing wrappers.
    /// </summary>
    public static string[] ITEM_ARRAY =
    [
        "Icon01Atlas", "Icon03Atlas", "Icon04Atlas", "NewItemAtlas", "NewItem1Atlas", "NewItemAtlas", "HeroAtlas", "SoldierAtlas",
        "NewMainUIAtlas", "NewCommonAtlas", "PuzzleMiniPiecesAtlas", "NewMiniPuzzleTowerAtlas",
    ];
    public static string[] HERO_ARRAY = ["NewHeroAtlas", "HeroAtlas", "Hero2Atlas"];
    /// <summary>
    /// Unlike ITEM_ARRAY, this covers Icon02Atlas and MapItemAtlas.
    /// </summary>
    public static string[] EXPLORE_ARRAY = ["Icon01Atlas", "Icon02Atlas", "Icon03Atlas", "Icon04Atlas", "MapItemAtlas"];
    public static string[] PUZZLESKILL_ARRAY = ["PuzzleSkillAtlas", "PuzzleSkill2Atlas", "PuzzleSkill3Atlas"];
    public static string[] ALLHEROSKILL_ARRAY = ["NewSkillAtlas", "NewPuzzleSkillAtlas"];
    public static string[] NEW_ITEM_ARRAY = ["NewItemAtlas", "NewItem1Atlas"];
    public static string[] MiniPuzzleAtlas = ["PuzzleMiniPiecesAtlas", "PuzzleMiniPieces2Atlas", "PuzzleMiniPiecesGuideAtlas"];
    /// <summary>
    /// These four names are also in MultipleAtlasSpriteWrapper.InResourceAtlas, which makes Load
    /// take them from the built-in assets. An atlas added here that ships with the program has to
    /// be added there too.
    /// </summary>
    public static string[] MiniPuzzleTargetAtlas = ["PuzzleMiniTargetAtlas", "PuzzleMiniPiecesAtlas", "PuzzleMiniPieces2Atlas", "PuzzleMiniPiecesGuideAtlas"];
}
