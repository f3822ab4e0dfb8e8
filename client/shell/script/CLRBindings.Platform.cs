/*
 * Decides which SDK, store, device and puzzle members scripts can use. AllowPlatform opens the
 * types of _platform through AllowWhole; for others it lists members one by one, and AllowMembers
 * adds the names of a property's accessors. A member added to such a type is not opened by these
 * calls until its name is listed. The names come from nameof, so renaming a member gives a compile
 * error here instead of an entry that silently matches nothing.
 */
using System;
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using ZMatch3;

namespace Cinderhold;

/// <content>What scripts reach of the platform's services, and of the boards of small puzzles.</content>
internal static partial class CLRBindings
{
    /// <summary>
    /// These types are opened as a whole, so list a type by member in AllowPlatform if scripts
    /// should reach only part of it. A nested type can be entered without its outer type:
    /// ZEraseMapData.Target is here, while ZEraseMapData itself is in _passedOn.
    /// </summary>
    private static readonly Type[] _platform =
    [
        typeof(SkuDetails), typeof(SDKManagerEventParam), typeof(DevPlatformHelper), typeof(brindlePhotoUtil), typeof(PrivacyAgreementUtils),

        typeof(ZEventListener), typeof(ZEraseMapData.Target),
        typeof(ZCoordinate), typeof(ZDirection), typeof(ZLvTarget), typeof(ZTableM3Goal.Entry), typeof(ZTableBooster.Entry),
        typeof(PuzzleObjectPool<>), typeof(MiniPuzzleBattleUI), typeof(AssetType), typeof(AssetTypeInfoAttribute), typeof(MeshResourceSetPack),
    ];

    /// <summary>What allowed members take or give: scripts pass it on, and reach nothing in it.</summary>
    private static readonly Type[] _passedOn =
    [
        typeof(Glyph), typeof(GraphicRaycaster), typeof(GraphicsCard), typeof(IFontFace), typeof(IFontReader), typeof(InputFrame), typeof(PanelDrawCall), typeof(Playable), typeof(PlayableGraph),
        typeof(ShaderPass), typeof(ShaderValues), typeof(SkeletonAtlas), typeof(SkeletonCurve), typeof(StateBehavior), typeof(TimelineTrack), typeof(WidgetGeometry), typeof(WidgetInput),

        typeof(AsyncTask), typeof(AsyncTaskResult), typeof(GameBase.ObjectPool), typeof(ZAD.Framework.Threading.IScheduledTask), typeof(MetaRawContextV2), typeof(MetaSetV2),
        typeof(Drowsel.Util.GQueue), typeof(ZAD.Framework.Resources.AssetBundleManager.AssetBundleInfo), typeof(WebTextureHttpRequest), typeof(IReleaseStrategy),
        typeof(BakedAnimationClip), typeof(BakedAnimationModel), typeof(BakedFrameInfo), typeof(UIPlaceHolderWidget), typeof(GPUInstanceRendererAsset),
        typeof(ISigner), typeof(Communication.IRequestPacket), typeof(Communication.IResponsePacket), typeof(Communication.NetActionData),
        typeof(ITestPlatformPay), typeof(PlatformFacadeFactory),

        typeof(ZEraseBaseBattleView), typeof(ZEraseElement), typeof(ZEraseFlow), typeof(ZEraseLogic), typeof(ZEraseMap), typeof(ZEraseMapBase), typeof(ZEraseMapBoard),
        typeof(ZEraseMapData), typeof(ZEraseMsg), typeof(ZEraseMsgResponse), typeof(ZErasePattern), typeof(ZEraseRuntimeData), typeof(ZPredefinedAnim), typeof(IEraseAnim),
    ];

    /// <summary>
    /// The calls only add permissions, so their order has no effect.
    /// </summary>
    private static void AllowPlatform(ScriptBindings bindings)
    {
        foreach (var type in _platform) AllowWhole(bindings, type);
        // Instance has to be listed, since ShowConversation, SendLoginFunnel and SDKGetUnReadMsg
        // are called on the object it gives. onSdkGetServiceUnReadCount is the member that the
        // loading screen's SetUpCustomerService assigns; a script that assigns it too replaces
        // that handler, and the loading screen's red point no longer hears of new counts.
        AllowMembers(bindings, typeof(SDKManager), nameof(SDKManager.Instance), nameof(SDKManager.mainToHotEvent), nameof(SDKManager.hotToMainEvent),
            nameof(SDKManager.onSdkGetServiceUnReadCount), nameof(SDKManager.onCacheServiceInfo), nameof(SDKManager.onSdkPayOver), nameof(SDKManager.SkuDetailsDic),
            nameof(SDKManager.BuyIapProduct), nameof(SDKManager.GetChannelId), nameof(SDKManager.GetNetWork), nameof(SDKManager.GetSDKModel), nameof(SDKManager.GetSDKOS),
            nameof(SDKManager.GetSDKVersion), nameof(SDKManager.GetSubDeviceId), nameof(SDKManager.SDKSubmitRoleInfo), nameof(SDKManager.SendLoginFunnel),
            nameof(SDKManager.SendLogEvent), nameof(SDKManager.SDKShowConversation), nameof(SDKManager.ShowConversation), nameof(SDKManager.ShowAllFaqs),
            nameof(SDKManager.ShowSingleFaq), nameof(SDKManager.SDKGetUnReadMsg), nameof(SDKManager.SDKFCMToken), nameof(SDKManager.SDKLocalPush), nameof(SDKManager.SDKCancelLocalPush));
        // IsBundleMode and IsBundleModeEditor need an entry each, because an entry stands for one
        // exact name and not for a beginning.
        AllowMembers(bindings, typeof(PlatformManager), nameof(PlatformManager.persistentDataPath), nameof(PlatformManager.streamingAssetsWWWPath), nameof(PlatformManager.systemLanguage),
            nameof(PlatformManager.IsExtrant), nameof(PlatformManager.IsBundleMode), nameof(PlatformManager.IsBundleModeEditor), nameof(PlatformManager.IsEditor),
            nameof(PlatformManager.IsFaceBook), nameof(PlatformManager.IsHotFix), nameof(PlatformManager.IsIOS), nameof(PlatformManager.IsReleasePackage));
        // The entry is for the interface and does not open the classes that implement it.
        AllowMembers(bindings, typeof(IPlatformFacade), nameof(IPlatformFacade.adId), nameof(IPlatformFacade.deepLink), nameof(IPlatformFacade.currentChannelId));
        AllowMembers(bindings, typeof(AndroidUtil), nameof(AndroidUtil.ForceQuitApp), nameof(AndroidUtil.GetAndroidId), nameof(AndroidUtil.PlayServiceCheck2), nameof(AndroidUtil.RestartApp),
            nameof(AndroidUtil.SupportGooglePlayGame));
        AllowMembers(bindings, typeof(DataCountUtils), nameof(DataCountUtils.SetEvent), nameof(DataCountUtils.SetErrorEvent), nameof(DataCountUtils.SetInfoEvent), nameof(DataCountUtils.SetDeviceId),
            nameof(DataCountUtils.OnAppQuit));
        AllowMembers(bindings, typeof(FacebookUtil), nameof(FacebookUtil.LogAchievedLevelEvent), nameof(FacebookUtil.LogCompletedTutorialEvent), nameof(FacebookUtil.LogSearchedEvent),
            nameof(FacebookUtil.LogUnlockedAchievementEvent));
        AllowMembers(bindings, typeof(AdvertisementUtils), nameof(AdvertisementUtils.PlayAd));
        AllowMembers(bindings, typeof(iOSUtil), nameof(iOSUtil.GetDeviceVendorIdentifier));
        // Scripts can get the manager and pass it on, but this call opens nothing else on it.
        AllowMembers(bindings, typeof(CrashReportSDKManager), nameof(CrashReportSDKManager.Instance));
        AllowMembers(bindings, typeof(PhotoUtil), nameof(PhotoUtil.OnGetPermission), nameof(PhotoUtil.ParseBytesToTexture2D));

        AllowMembers(bindings, typeof(ZCoordinateFactory), nameof(ZCoordinateFactory.Create), nameof(ZCoordinateFactory.ResetStatic));
        // Besides Instance, only the lookups of goals and boosters by ID are opened; another
        // lookup needs its own name here.
        AllowMembers(bindings, typeof(ZTableManager), nameof(ZTableManager.Instance), nameof(ZTableManager.GetM3GoalByID), nameof(ZTableManager.GetBoosterByID));
    }

    /// <summary>Methods, fields, and properties with both their halves.</summary>
    private static void AllowMembers(ScriptBindings bindings, Type type, params ReadOnlySpan<string> names)
    {
        // Passes three names for each entry without finding out its kind: Instance becomes
        // Instance, get_Instance and set_Instance. The first fits a method or a field, the other
        // two a property. A property's setter is thus opened as well; to open only the getter,
        // give Allow the get_ name directly, as AllowFoundation does for TaskScheduler.
        foreach (string name in names) bindings.Allow(type, name, "get_" + name, "set_" + name);
    }
}
