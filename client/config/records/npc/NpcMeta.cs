/*
 * Reads the opponents that the game controls and unpacks their compound columns.
 * UpdatePropertyFrom copies the row and computes the style, the suggestion text and the soldier
 * total at once. The zombie models and the map size are worked out on first use and then kept, so
 * the zombie table is needed only when the models are first asked for. getHero and getSoldier
 * instead parse their team text on each call and return a new object.
 */
using System.Collections.Generic;
using Cinderhold.Engine;
using Selvane.Config;

namespace Cinderhold;

/// <summary>An opponent controlled by the game: its troops, its heroes, and the reward for beating it.</summary>
public class NpcMeta : MetaBase<NpcMeta>
{
    public string? name;
    public int type;
    public int level;
    public int npcCenterReward;
    public string? npcReward;
    public int expReward;
    public int firstReward;
    public int power;
    public string? soilder1;
    public string? soilder2;
    public string? soilder3;
    public string? icon;
    public string? textureBattleReport;
    public string? headTexture;
    public string? asset;
    public string? smallAsset;
    public int style;
    public string? ZombieGroup;
    public string? zombieAnimationGroup;
    public string? hero1;
    public string? hero2;
    public string? hero3;
    public string? hero1Skill;
    public string? hero2Skill;
    public string? hero3Skill;
    public string? suggestTroops;
    public string? npcDesc;
    public int npcStamineCost0;
    /// <summary>
    /// The raw text from which both grids and Size are derived.
    /// </summary>
    public string? size;
    public string? soilder;
    public string[]? soliderList;
    public string? attribute;
    public string[]? HeroList;
    public bool needBattle = true;

    /// <summary>The text that recommends a number of troops.</summary>
    public string? suggestTip;
    /// <summary>
    /// The total over the three teams, summed during parsing.
    /// </summary>
    public int soldierCount;

    /// <summary>The models of the zombies around it on the map, one entry for each zombie.</summary>
    public List<string>? monsterPaths => field ??= ReadZombies(ZombieGroup);

    /// <summary>Like <see cref="monsterPaths"/>, for battles.</summary>
    public List<string>? monsterBattlePaths => field ??= ReadZombies(zombieAnimationGroup);

    /// <summary>
    /// Computed on first access; later callers get the same array, so a change to it reaches them
    /// all.
    /// </summary>
    public Vector2Int[] grids => field ??= CommonUtil.GetVector2IntArrBySize(size);

    public Vector2Int Size
    {
        get
        {
            // A struct cannot be null, so Zero stands for "not computed yet". A size that really
            // comes out as Zero is simply computed again on the next access.
            if (field == Vector2Int.Zero) field = CommonUtil.GetVector2IntSize(size);
            return field;
        }
    }

    /// <summary>The hero of a team, from "id|level|stars". Teams count from 0.</summary>
    public NpcMetaHero? getHero(int teamIndex)
    {
        // Indexes other than 0 and 1 select the third team, so an index out of range does not
        // fail.
        string? text = teamIndex switch { 0 => hero1, 1 => hero2, _ => hero3 };
        if (CommonUtil.SplitString(text, '|') is not { } parts) return null;
        // Missing numbers become 0: "1001|30" gives hero 1001 at level 30 with 0 stars. The skills
        // stay null.
        return new NpcMetaHero { heroId = parts[0], heroLevel = Number(parts, 1), heroStars = Number(parts, 2) };
    }

    /// <summary>The soldiers of a team, from "id|count" or "id:count". Teams count from 0.</summary>
    public NpcMetaSoldier? getSoldier(int teamIndex)
    {
        string? text = teamIndex switch { 0 => soilder1, 1 => soilder2, _ => soilder3 };
        if (string.IsNullOrEmpty(text)) return null;
        // Splits at either sign, so "2001|50" and "2001:50" both give 50 soldiers of 2001.
        string[] parts = text.Split('|', ':');
        return new NpcMetaSoldier { soldierId = parts[0], soldierCount = Number(parts, 1) };
    }

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        name = Language.GetContent(row.ReadString("name"));
        type = row.ReadInt("type");
        level = row.ReadInt("level");
        npcCenterReward = row.ReadInt("npcCenterReward");
        npcReward = row.ReadString("npcReward");
        expReward = row.ReadInt("expReward");
        firstReward = row.ReadInt("firstReward");
        power = row.ReadInt("power");
        soilder1 = row.ReadString("soilder1");
        soilder2 = row.ReadString("soilder2");
        soilder3 = row.ReadString("soilder3");
        icon = row.ReadString("icon");
        // Both textures come from this one column.
        textureBattleReport = headTexture = row.ReadString("textureBattleReport");
        asset = row.ReadString("asset");
        smallAsset = row.ReadString("smallAsset");
        style = row.ReadInt("style");
        ZombieGroup = row.ReadString("ZombieGroup");
        zombieAnimationGroup = row.ReadString("zombieAnimationGroup");
        hero1 = row.ReadString("hero1");
        hero2 = row.ReadString("hero2");
        hero3 = row.ReadString("hero3");
        hero1Skill = row.ReadString("hero1Skill");
        hero2Skill = row.ReadString("hero2Skill");
        hero3Skill = row.ReadString("hero3Skill");
        suggestTroops = row.ReadString("suggestTroops");
        npcDesc = row.ReadString("npcDesc");
        npcStamineCost0 = row.ReadInt("npcStamineCost0");
        size = row.ReadString("size");
        soilder = row.ReadString("soilder");
        // Comes from the "soilder" column, apart from the three numbered team columns that
        // getSoldier reads. HeroList below likewise comes from "hero".
        soliderList = CommonUtil.SplitString(soilder, '|');
        attribute = row.ReadString("attribute");
        HeroList = CommonUtil.SplitString(row.ReadString("hero"), '|');

        // A negative style means that the level is used, which is why the level must be read
        // first.
        if (style < 0) style = level;
        ReadSuggestion();
        // "2001|50" and "2002|30" add up to 80; empty teams add nothing.
        foreach (string? team in (string?[])[soilder1, soilder2, soilder3])
            if (!string.IsNullOrEmpty(team)) soldierCount += MetaNumber.ParseInt(team.Split('|')[1]);
    }

    /// <summary>
    /// Lets short or malformed texts through with 0 instead of an exception.
    /// </summary>
    private static int Number(string[] parts, int index) =>
        index < parts.Length && MetaNumber.TryParse(parts[index], out int number) ? number : 0;

    /// <summary>
    /// Needs suggestTroops to be read first. "100|200" puts 100 and 200 into the localized text,
    /// while a single number leaves suggestTip null. Empty text is logged as an error, but parsing
    /// goes on.
    /// </summary>
    private void ReadSuggestion()
    {
        if (string.IsNullOrEmpty(suggestTroops)) DebugLogger.LogError(" suggestTroops Is  Null  Or  Empty  !!!", "NpcMeta=>suggestTroops");
        else if (suggestTroops.Split('|') is [var few, var many, ..]) suggestTip = Language.GetContent("npcPowerTips001", few, many);
    }

    /// <summary>Parses "zombie|count,zombie|count". Unknown zombies are left out.</summary>
    private static List<string>? ReadZombies(string? text)
    {
        // Null is not kept by the properties above, so an NPC without zombies comes back here on
        // each access, at little cost.
        if (string.IsNullOrEmpty(text)) return null;
        List<string> models = [];
        foreach (string[] group in System.Array.ConvertAll(text.Split(','), entry => entry.Split('|')))
        {
            // Skips a zombie that has no row and also one whose row has no asset.
            if (ZombieMeta.Get(group[0])?.asset is not { } model) continue;
            // Repeats the model once per zombie: "5|2,7|1" gives the model of 5 twice and that of
            // 7 once. A count of 0 adds nothing.
            for (int i = MetaNumber.ParseInt(group[1]); i > 0; i--) models.Add(model);
        }
        return models;
    }
}
