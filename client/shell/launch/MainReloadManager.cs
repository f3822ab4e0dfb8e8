using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Restarts the game within the same process, for example after a change of account: resets the static members of all classes,
/// destroys all objects, and loads the start-up scene again.
/// </summary>
public static class MainReloadManager
{
    // The order matters: a reset may need what a later one clears.
    private static readonly Action[] _resets =
    [
        AbstractPopupView.ResetStatic,
        AndroidKeyboard.ResetStatic,
        AppLaunch.ResetStatic,
        ApplicationFacade.ResetStatic,
        AreaRevealingFogObject.ResetStatic,
        AsyncTaskDelegator.ResetStatic,
        AsyncTaskManager.ResetStatic,
        AtlasUtil.ResetStatic,
        AudioFacade.ResetStatic,
        AudioSourceData.ResetStatic,
        AudioSourceFactory.ResetStatic,
        BakedAnimationPlayer.ResetStatic,
        BakedAnimationUpdateFacade.ResetStatic,
        ParticleEffect.BaseAnimationDriver.ResetStatic,
        BaseGamePopupView.ResetStatic,
        BaseListComponent.ResetStatic,
        BatchRendererScriptableAdjustColor.ResetStatic,
        BattleLogReport.ResetStatic,
        BehaviorTreeContext.ResetStatic,
        CrashReportSDKManager.ResetStatic,
        BuildingMeta.ResetStatic,
        BuildingSpriteComponent.ResetStatic,
        BuildingStatisticConst.ResetStatic,
        BuildingStatisticsInfo.ResetStatic,
        BuildingTypeMeta.ResetStatic,
        ZAD.Framework.Resources.BundleShaderCollection.ResetStatic,
        CameraAdjust.ResetStatic,
        CameraManager.ResetStatic,
        CameraRunTime.ResetStatic,
        ChatCache.ResetStatic,
        ChatFacade.ResetStatic,
        ChatFrame.ResetStatic,
        ChatHelpEnergyItemRender.ResetStatic,
        ChatItemRender.ResetStatic,
        ChatManager.ResetStatic,
        ChatNewView.ResetStatic,
        ChatPlayerData.ResetStatic,
        ChatUIController.ResetStatic,
        CityConst.ResetStatic,
        CityEntitiesEditTool.ResetStatic,
        CityFogOfWarManager.ResetStatic,
        CityFogOfWarMask.ResetStatic,
        ZAD.Game.Map.City.CityHallEntity.ResetStatic,
        CityHotfixUtils.ResetStatic,
        CityUtils.ResetStatic,
        ClientConfig.ResetStatic,
        RoutineHelper.ResetStatic,
        RoutineProvider.ResetStatic,
        CoverMeta.ResetStatic,
        CustomSkinnedMeshRenderer.ResetStatic,
        Ketch.Core.Controller.ResetStatic,
        DebugLogger.ResetStatic,
        DefaultPopupFacadeImplement.ResetStatic,
        DThread.ResetStatic,
        Gestures.Reset,
        EasyParticleGroup.ResetStatic,
        ElementHighLightUtil.ResetStatic,
        EntityShowUtil.ResetStatic,
        ETC1InfoSetter.ResetStatic,
        EventtableMeta.ResetStatic,
        Ketch.Patterns.Facade.ResetStatic,
        GameUpdate.FileUpdateMgr.ResetStatic,
        FogConfigVO.ResetStatic,
        FogEventProcessor.ResetStatic,
        FogRenderToRTT.ResetStatic,
        GameBatchRenderManager.ResetStatic,
        GameButton.ResetStatic,
        GameMessageManager.ResetStatic,
        Drowsel.Util.SceneObjectPool2.ResetStatic,
        GlobalShadow.ResetStatic,
        GPUInstanceRenderer.GPUInstanceGlobalRenderer.ResetStatic,
        GPUInstanceRenderer.GPUInstanceHelper.ResetStatic,
        GuideClickComponent.ResetStatic,
        GuideGroupMeta.ResetStatic,
        GuideSequenceMeta.ResetStatic,
        GameMain.ResetStatic,
        ZAD.Framework.SceneObjectPool.ResetStatic,
        HotFixBinding.ResetStatic,
        HotFixFacade.ResetStatic,
        HotFixUtilHelper.ResetStatic,
        HUDRoot.ResetStatic,
        ScriptPerf.ResetStatic,
        Indicator.ResetStatic,
        InnermapMeta.ResetStatic,
        ZAD.Framework.InstantiatedObjectManager.ResetStatic,
        Language.ResetStatic,
        LoadingAnimation.UnLoad,
        ZAD.Framework.Resources.LocalResource.ResetStatic,
        MainCameraManager.ResetStatic,
        MapAllianceAreaUtils.ResetStatic,
        MapBoundComponent.ResetStatic,
        ZAD.Framework.Map.MapFieldUpdateVO.ResetStatic,
        ZAD.Framework.Map.MapManager.ResetStatic,
        MapRoot.ResetStatic,
        MapUtils.ResetStatic,
        MatchManager.ResetStatic,
        MaterialLOD.ResetStatic,
        MaterialLODSkinned.ResetStatic,
        MathUtil.ResetStatic,
        MetaCache.ResetStatic,
        MetaManager.ResetStatic,
        NativeCenter.ResetStatic,
        NetFacade.ResetStatic,
        GameBase.NetObjDecoder.ResetStatic,
        NetworkService.ResetStatic,
        UiBattleParticleWidget.ResetStatic,
        UIParticleWidget.ResetStatic,
        ObjectDictionary.ResetStatic,
        GameBase.ObjectPoolManager.ResetStatic,
        ParticleEffect.ParticleEffectManager.ResetStatic,
        PlatformFacade.ResetStatic,
        PlayerPrefIdConst.ResetStatic,
        Hot_Project.PluzzlePool.ResetStatic,
        PopupFacade.ResetStatic,
        PopupMenuFacade.ResetStatic,
        PopupMenuItemPoolFacade.ResetStatic,
        PreLoadView.ResetStatic,
        PropertyMeta.ResetStatic,
        PropertyVO.ResetStatic,
        PuzzleParticePool.ResetStatic,
        ZAD.Framework.Map.QuadtreeManager.ResetStatic,
        ZAD.Framework.Map.QuadtreeNodeGizmos.ResetStatic,
        RealTimer.ResetStatic,
        RebuildMeta.ResetStatic,
        RedPointSystem.ResetStatic,
        RefCacheFacade.ResetStatic,
        ResourceFacade.ResetStatic,
        static () => ZAD.Framework.Resources.ResourceManager.Instance.Clear(),
        ZAD.Framework.Resources.ResourceManager.ResetStatic,
        ZAD.Framework.Resources.AssetBundleManager.ResetStatic,
        ResourceReleaseFacade.ResetStatic,
        RunTimer.ResetStatic,
        ScreenMoveCtl.ResetStatic,
        SDKManager.ResetStatic,
        SingleSpriteCtxFactory.ResetStatic,
        SmallPuzzleStoryControl.ResetStatic,
        StorageManager.ResetStatic,
        StoryDialogueMeta.ResetStatic,
        SysModelHotProxy.ResetStatic,
        TextureTilingOffsetAdjustor.ResetStatic,
        Tessary.CM.TimerManager.ResetStatic,
        TranslateService.ResetStatic,
        UIAtlasSpriteInfoCollector.ResetStatic,
        UIAtlasWithMeshRenderer.ResetStatic,
        UIContainer.ResetStatic,
        UIManager.ResetStatic,
        GameUpdate.UpdateManager.ResetStatic,
        GameUpdate.UpdateCacheMgr.ResetStatic,
        GameUpdate.UpdateString.ResetStatic,
        UVAnimation.ResetStatic,
        ValidationInputComponent.ResetStatic,
        ValidationBastideInputComponent.ResetStatic,
        Ketch.Core.View.ResetStatic,
        Timers.CancelAll,
        WebTexture.ResetStatic,
        WordFilter.ResetStatic,
        ZMatch3.ZEraseConfig.ResetStatic,
        ZEraseElement.ResetStatic,
        ZErasePool.ResetStatic,
        ZEraseRandom.ResetStatic,
        ZEventObjectPool.ResetStatic,
        ZMapPickUtil.ResetStatic,
        ZPatternHelper.ResetStatic,
        ZPatternUtil.ResetStatic,
        ZCoordinateFactory.ResetStatic,
        ZResourceManager.Release,

        // The order of the following resets does not matter.
        ZAD.Framework.Map.MapContents.ResetStatic,
        ZAD.Framework.Map.MapScheduler.ResetStatic,
        ZAD.Framework.Map.MapSpriteManager.ResetStatic,
        Game.MapCore.PathFinder.PathFinderManager.ResetStatic,
        Game.MapCore.PathFinder.PathFinderProcessor.ResetStatic,
        ScaledLabelSpriteComponent.ClearAllCacheObject,
        SelfCityDataBrdige.ResetStatic,
        TabComponent.ResetStatic,
        TextField.ResetStatic,
        TouchManager.ResetStatic,
        UIComponentContext.ResetStatic,
        WeatherManager.ResetStatic,
        ZMatch3Editor.ZEditorUIBuilder.ResetStatic,
        ZEraseFlow.ResetStatic,
        ZEventManager.RemoveScriptListeners,
    ];

    /// <summary>The line in the log with which each restart begins.</summary>
    public const string Announcement = "NewReloadGame!";

    /// <summary>The names of root objects that a restart keeps.</summary>
    public static readonly List<string> DestroyWhiteList = [];

    public static void ReloadGame()
    {
        OutputLogger.Error(Announcement);
        ApplicationFacade.instance.SendNotification("OnReloadGame");
        // Tweens without a target are not destroyed with an object: they would outlive the restart and call functions of the old
        // scripts.
        Tweens.KillAll();
        ResetStaticVariableAndProperty();
        ClearSceneObj();
        ZAD.Framework.Threading.TaskScheduler.instance.Clear();
        Time.Scale = 1;
        GC.Collect();
        BuiltInAssets.UnloadUnused();
        SwitchScreen();
    }

    public static void ResetStaticVariableAndProperty()
    {
        foreach (var reset in _resets) reset();
    }

    public static void ClearSceneObj()
    {
        foreach (var transform in Scenes.FindAll<Transform>())
            if (!DestroyWhiteList.Contains(transform.SceneObject.Name)) transform.SceneObject.Destroy();
    }

    public static void SwitchScreen() => Scenes.Load("PreloadScene");

    /// <summary>Does nothing in this build.</summary>
    public static void LogStaticVariables()
    {
    }
}
