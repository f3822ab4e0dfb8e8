/*
 * Puts together the part of the scripts' allow list that covers managers, time, collections,
 * shapes and table records. AllowFoundation hands the types of _foundation to AllowWhole, opens
 * single members of some further types, and denies a few members. A denial wins over a permission,
 * so it holds whichever call opened the type.
 */
using System;
using Cinderhold.Interpreter;
using ShareLibs;
using ZAD.Framework.Threading;

namespace Cinderhold;

/// <content>What scripts reach of the foundation and of the tables.</content>
internal static partial class CLRBindings
{
    /// <summary>
    /// These types are opened as a whole. An entry with empty angle brackets names the generic
    /// definition, not a version for one element type. If a type also has members that find code by
    /// name or reach files, its entry needs matching denials in AllowFoundation, as LuaHelper has.
    /// </summary>
    private static readonly Type[] _foundation =
    [
        // Managers and notifications
        typeof(Ketch.Core.View), typeof(Ketch.Interfaces.IView), typeof(Ketch.Patterns.DefaultFacadeImpl), typeof(NoHandlerMessageBroadcaster),
        typeof(Singleton<>), typeof(CM_Singleton<>), typeof(BoolRef), typeof(ItemEventArgs),

        // Time, logs and the kind of build
        typeof(OnCallBack), typeof(OnCallBackFloat), typeof(OnCallBackBool), typeof(GameTimeManager), typeof(TimeUtils), typeof(ExtraMethods), typeof(DebugLogger), typeof(MacroDefinition),

        // Collections
        typeof(IntHashtable<>), typeof(CachableList<>),

        // Colors, places and shapes
        typeof(ColorUtil), typeof(ColorExtensions), typeof(MathExtensions), typeof(RectExtensions), typeof(QuadtreeBounds), typeof(LuaHelper),

        // Rows of the tables, and the small types of their records
        typeof(Selvane.Config.MetaRawContext), typeof(Selvane.Config.IMetaKeyValueCollection), typeof(MetaKeyValueCollectionV2),
        typeof(BuildingDetailType), typeof(BuildingTypeConst), typeof(NewBuilding), typeof(UnlockCondition), typeof(ReversePrecondition), typeof(UnlockFunctionStruct),
        typeof(PropertyVO), typeof(FloatPropertyKey), typeof(PropertyData), typeof(IconPropertyData), typeof(SkinPropertyBase), typeof(PropertyUtils),
        typeof(PropertySource), typeof(PropertyAddType), typeof(PropertyShowType), typeof(PropertySignType),
        typeof(CoverEventType), typeof(PlotLimit), typeof(PoltLimitType), typeof(NpcMetaHero), typeof(NpcMetaHeroSkill), typeof(NpcMetaSoldier),
        typeof(TutorialTrigger), typeof(TutorialType), typeof(TutorialTargetType), typeof(TutorialSequenceSkipType), typeof(TutorialSequenceFinishType),
        typeof(TutorialSequnceClickType), typeof(UIArrowDirection), typeof(StoryMissionTalkAssetType), typeof(IRankRewards), typeof(LeaderboardReward),
        typeof(CountryManager), typeof(SystemLanguage), typeof(BuildingStatisticConst), typeof(GPUInstanceRendererConst),
    ];

    private static void AllowFoundation(ScriptBindings bindings)
    {
        foreach (var type in _foundation) AllowWhole(bindings, type);
        // Names go to Allow as they stand here, without the get_ and set_ forms that AllowMembers
        // adds. The getter is therefore written out, and this call opens no setter.
        bindings.Allow(typeof(TaskScheduler), "get_instance");
        bindings.Allow(typeof(Scheduler), nameof(Scheduler.ScheduleHigh), nameof(Scheduler.Schedule), nameof(Scheduler.UpdateCountReset), nameof(Scheduler.Remove), nameof(Scheduler.Clear));
        bindings.Allow(typeof(DebugHelper), nameof(DebugHelper.GetSystemInfo));
        bindings.Allow(typeof(EncryptUtility), nameof(EncryptUtility.EncryptString));
        bindings.Allow(typeof(PathManager), nameof(PathManager.persistentDataPath));
        bindings.Allow(typeof(ConfigUtil), nameof(ConfigUtil.Format), nameof(ConfigUtil.GetFormatValue));

        // These find code by its name.
        bindings.Deny(typeof(LuaHelper), nameof(LuaHelper.GetType), nameof(LuaHelper.GetEngineType));

        // Of files they reach those of the player, by names that FileRedirections checks.
        bindings.Allow(typeof(IStorage), nameof(IStorage.Exists), nameof(IStorage.ReadAllBytes), nameof(IStorage.Delete));
        // CommonUtil is not in _foundation; the denial keeps these two closed even if another call
        // opens the type.
        bindings.Deny(typeof(CommonUtil), nameof(CommonUtil.DeleteDir), nameof(CommonUtil.IsExistsDirectory));
    }
}
