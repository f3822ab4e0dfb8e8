/*
 * Declares the settings that are plain lists of numbers or texts. GenerateMetaPostV3 walks these
 * fields by reflection, and Read picks a splitter from the exact field type, so a list of another
 * type ends in NotSupportedException until Read gets a branch for it. The attribute's Separator
 * goes to that splitter, and its Default plays no part for lists.
 */
using System.Collections.Generic;

namespace Cinderhold;

/// <content>Lists. Their items are separated by "|" unless the setting names another separator.</content>
public static partial class Settings
{
    /// <summary>
    /// Without a name in the attribute, the field name itself is looked up in the table, with case
    /// counting. Renaming such a field, even to correct its spelling, makes the lookup miss its
    /// row.
    /// </summary>
    [Setting] public static int[]? recruitLegendGeneral;
    [Setting] public static int[]? searchBossLevel;
    [Setting] public static int[]? refreshinterval;
    [Setting] public static int[]? resourceReserve;
    [Setting] public static int[]? diamondDurabilityRecoveryCost;
    [Setting] public static int[]? numberOfZombies;
    [Setting] public static int[]? libaoIconSort;
    [Setting] public static int[]? battleTipsJumpBuildingGroup;
    [Setting] public static int[]? playerLevelPolicyChange;
    [Setting] public static int[]? exploringReliefTime;
    [Setting] public static int[]? exploringReliefTimeValue;
    [Setting] public static int[]? useWrenchValue;
    [Setting] public static int[]? scoutNoDefensiveFormationLevel;
    [Setting] public static int[]? powerUpWaySwitch01;
    [Setting] public static int[]? powerUpWaySwitch02;
    [Setting] public static int[]? powerUpWaySwitch03;
    [Setting] public static int[]? powerUpWaySwitch04;
    [Setting] public static int[]? powerUpWaySwitchCityBuff;
    [Setting] public static int[]? rallyUiPropertyTypeShow;
    [Setting] public static int[]? reinforcementUiPropertyTypeShow;
    [Setting] public static int[]? hideexit;
    [Setting] public static int[]? match3GuileLevelList;
    /// <summary>
    /// The quoted name is the table's, so staminaPrice gets its numbers from the row
    /// "actionExchangePrice".
    /// </summary>
    [Setting("actionExchangePrice")] public static int[]? staminaPrice;
    [Setting("cardPool1")] public static int[]? goldBoxProbability;
    [Setting("cardPool2")] public static int[]? silverBoxProbability;
    [Setting("newResGoldSearchLevel")] public static int[]? resGoldSearchLevel;
    [Setting("firstDaySupportHeroSetting")] public static int[]? firstDaySurpportHero;

    /// <summary>
    /// These rows are written with commas, as in "10,20,30", so the separator must be given on each
    /// field; left out, the text would be split at "|".
    /// </summary>
    [Setting(Separator = ',')] public static int[]? defenseHeroLimit;
    [Setting(Separator = ',')] public static int[]? healQueueCost;
    [Setting(Separator = ',')] public static int[]? equipLevelLimit;
    [Setting(Separator = ',')] public static int[]? customizeQeue;
    [Setting(Separator = ',')] public static int[]? firstDaySupportHeroInitPoint;
    [Setting("alliancePanelLimit", Separator = ',')] public static int[]? autoJoinRequest;

    [Setting(Separator = ',')] public static float[]? hurtRecovery;
    [Setting(Separator = ',')] public static float[]? equipExtraRatio;
    [Setting(Separator = ',')] public static float[]? equipLevelRate;
    [Setting(Separator = ',')] public static float[]? alliDomainGatherRatio;
    [Setting(Separator = ',')] public static float[]? cureExploreTimeSpd;
    [Setting(Separator = ',')] public static float[]? slidingDistance;
    [Setting("equipCreatRatio", Separator = ',')] public static float[]? equipCreateRatio;
    [Setting("callHeroTimeSpd", Separator = ',')] public static float[]? callHeroTimeSpdArr;

    /// <summary>
    /// Unlike the float lists above, this one is split at "|".
    /// </summary>
    [Setting] public static float[]? burnDurabilityDecreaseSpeed;

    /// <summary>
    /// Kept as text, so code that needs numbers from these items has to parse them itself.
    /// </summary>
    [Setting(Separator = ',')] public static string[]? maxModelSoldierNum;
    [Setting(Separator = ',')] public static string[]? initHero;
    [Setting(Separator = ',')] public static string[]? heroFilterByStar;
    [Setting(Separator = ',')] public static string[]? heroFilterByLabel;
    [Setting(Separator = ',')] public static string[]? heroFilterByRelation;
    [Setting("mobileBlock", Separator = ',')] public static string[]? walkableArea;

    [Setting] public static string[]? heroesonthemap;
    [Setting] public static string[]? superBuildQueueLibao;
    [Setting("commonBossIdClientSwitchParam")] public static string[]? lvduozheBossIds;
    [Setting("zombieSiegeTrigger")] public static string[]? zombieSiegeTriggers;
    [Setting("loginpopupBuildingLevel")] public static string[]? loginPopupBuildingLevel;

    /// <summary>
    /// Read tests for List&lt;string&gt; apart from string[], and uses a different splitter for it.
    /// </summary>
    [Setting(Separator = ',')] public static List<string>? rallyFormationNumProperty;
    [Setting(Separator = ',')] public static List<string>? reinforcementFormationNumProperty;

    /// <summary>
    /// Split at "|", unlike the two lists above.
    /// </summary>
    [Setting("buildQueueWorker")] public static List<string>? buildQueueWorkers;
}
