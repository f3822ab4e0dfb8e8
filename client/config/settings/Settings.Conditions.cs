/*
 * Declares the condition lists that decide when parts of the game's interface are shown. Each
 * field is found by reflection through its [Setting] attribute, and GenerateMetaPostV3 fills it by
 * passing the table text to GetVisibleConditions. A name that is absent from the table leaves null
 * in the field, not an empty array. An element can be null too, when its type number is unknown,
 * so readers must handle both cases.
 */
namespace Cinderhold;

/// <content>The conditions for showing parts of the game, such as a building's level or a finished area.</content>
public static partial class Settings
{
    [Setting] public static IVisibleCondition?[]? unlockConstructionQueue;
    [Setting] public static IVisibleCondition?[]? unlockLibao;
    [Setting] public static IVisibleCondition?[]? unlockElectricity;
    [Setting] public static IVisibleCondition?[]? unlockFuel;
    [Setting] public static IVisibleCondition?[]? unlockWater;
    [Setting] public static IVisibleCondition?[]? unlockGold;
    [Setting] public static IVisibleCondition?[]? unlockIron;
    [Setting] public static IVisibleCondition?[]? unlockFuLi;
    [Setting] public static IVisibleCondition?[]? unlockResearch;
    [Setting] public static IVisibleCondition?[]? unlockArmyWorkQueue;
    [Setting] public static IVisibleCondition?[]? unlockRenwu;
    [Setting] public static IVisibleCondition?[]? unlockLiaotian;
    [Setting] public static IVisibleCondition?[]? unlockYingxiong;
    [Setting] public static IVisibleCondition?[]? unlockWupin;
    [Setting] public static IVisibleCondition?[]? unlockLianmeng;
    [Setting] public static IVisibleCondition?[]? unlockZhucheng;
    [Setting] public static IVisibleCondition?[]? unlockYoujian;
    [Setting] public static IVisibleCondition?[]? unlockDiamond;
    [Setting] public static IVisibleCondition?[]? unlockOthers;
    [Setting] public static IVisibleCondition?[]? unlockMainUiBuff;
    [Setting] public static IVisibleCondition?[]? unlockMainUiBtnTrain;
    [Setting] public static IVisibleCondition?[]? unlockMainUiBtnCure;
    [Setting] public static IVisibleCondition?[]? unlockMainUiBtnProduce;
    [Setting] public static IVisibleCondition?[]? unlockMainUiBtnExplore;
    /// <summary>
    /// Read like the unlock fields around it: a text "1|3001|5" gives one condition, for building
    /// 3001 at level 5.
    /// </summary>
    [Setting] public static IVisibleCondition?[]? buildEntranceOpeningConditions;
    [Setting] public static IVisibleCondition?[]? unlockOffer;
    [Setting] public static IVisibleCondition?[]? unlockVip;
    [Setting] public static IVisibleCondition?[]? mainUiQueueBtnRedPointShowLevel;
    /// <summary>
    /// From here on the attribute names the table entry, because it differs from the field name.
    /// The field can be renamed freely, but the quoted text must keep matching the table.
    /// </summary>
    [Setting("unlockControlCenter")] public static IVisibleCondition?[]? unlockDispatch;
    [Setting("unlockFoundationSetup")] public static IVisibleCondition?[]? unlockSettingBtn;
    [Setting("unlockPowerEntrance")] public static IVisibleCondition?[]? unlockPower;
    [Setting("activityIconShowCondition")] public static IVisibleCondition?[]? activityConditions;
}
