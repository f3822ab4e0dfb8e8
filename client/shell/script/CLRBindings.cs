using System;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// What scripts may reach of the engine and the client, besides the safe part of the class library that every domain
/// allows. A script assembly that wants more is refused with the name of the member: add its type here if it reaches
/// neither files, processes, the network nor code by name. Nested types come with the type around them.
/// </summary>
internal static partial class CLRBindings
{
    private static readonly Type[] _engine =
    [
        // Objects
        typeof(EngineObject), typeof(SceneObject), typeof(Component), typeof(Transform), typeof(Scenes), typeof(SceneLoadMode), typeof(Layers), typeof(SortingLayers),
        typeof(Routine), typeof(Wait), typeof(WaitSeconds), typeof(WaitRealSeconds), typeof(WaitEndOfFrame), typeof(WaitFixedStep),
        typeof(WaitUntil), typeof(WaitWhile), typeof(Timers), typeof(TimerHandle), typeof(Time), typeof(Message), typeof(MessageDispatcher),
        typeof(Log), typeof(LogKind), typeof(LogViewer), typeof(StoredSettings), typeof(Screen), typeof(SystemInfo), typeof(EngineRandom),

        // Values
        typeof(Color), typeof(Color32), typeof(Vector2Int), typeof(Vector3Int), typeof(VectorExtensions), typeof(Rect), typeof(RectInt),
        typeof(Bounds), typeof(Plane), typeof(Ray), typeof(Rotation), typeof(HtmlColor),

        // Touch and physics
        typeof(Input), typeof(Touch), typeof(TouchPhase), typeof(Key), typeof(Collider), typeof(BoxCollider), typeof(FlatCollider), typeof(RigidBody), typeof(Physics), typeof(RayHit),
        typeof(Gestures), typeof(GestureKind), typeof(GestureHandler), typeof(TouchGesture),

        // Pictures
        typeof(Camera), typeof(CameraClear), typeof(Renderer), typeof(SpriteRenderer), typeof(SpriteDrawMode), typeof(Sprite), typeof(SpriteAtlas),
        typeof(SpriteCenter), typeof(SortingGroup), typeof(Texture), typeof(Texture2D), typeof(RenderTexture), typeof(TextureFilter), typeof(TextureWrap),
        typeof(Material), typeof(MaterialPropertyBlock), typeof(Shader), typeof(Mesh), typeof(MeshFilter), typeof(MeshRenderer), typeof(Font), typeof(FontStyle),
        typeof(BuiltInAssets), typeof(AssetLoading<>), typeof(TextAsset),
        typeof(MeshStream<>), typeof(BoneWeight), typeof(ShaderProperty), typeof(CommandBuffer), typeof(LightProbes), typeof(ETC1TextureInfo), typeof(ColorGradient),

        // Movement
        typeof(AnimationCurve), typeof(AnimationClip), typeof(ClipEvent), typeof(ClipPlayer), typeof(ClipState), typeof(ClipWrap), typeof(Animator), typeof(AnimatorController), typeof(AnimatorStateInfo),
        typeof(Tween), typeof(ValueTween<>), typeof(Tweens), typeof(TweenSequence), typeof(TweenSettings), typeof(TransformTweens), typeof(LookTweens), typeof(LoopKind), typeof(Ease), typeof(Easing),
        typeof(WidgetTween), typeof(WidgetTween<,>), typeof(TweenAlpha), typeof(TweenColor), typeof(TweenFill), typeof(TweenHeight), typeof(TweenPath), typeof(TweenPosition),
        typeof(TweenRotation), typeof(TweenScale), typeof(TweenVolume), typeof(TweenWidth),
        typeof(TimelineDirector), typeof(TimelineAsset), typeof(PlayableAsset), typeof(PlayState), typeof(DirectorWrap),

        // Behavior trees
        typeof(BehaviorNode), typeof(BehaviorTask), typeof(BehaviorComposite), typeof(BehaviorSequence), typeof(BehaviorSelector), typeof(BehaviorInTurn), typeof(BehaviorRoot),
        typeof(BehaviorBlackboard), typeof(BehaviorClock), typeof(BehaviorTreeContext), typeof(BlackboardChange),

        // Sound
        typeof(AudioClip), typeof(AudioSource), typeof(AudioListener),

        // Widgets
        typeof(WidgetRoot), typeof(WidgetContainer), typeof(Panel), typeof(PanelClipping), typeof(Widget), typeof(WidgetPivot), typeof(WidgetPivotExtensions),
        typeof(WidgetMath), typeof(WidgetAtlas), typeof(WidgetTouch), typeof(AnchorPoint), typeof(AnchorUpdate), typeof(AnchoredRect), typeof(AspectRatioLock),
        typeof(SpriteWidget), typeof(PictureWidget), typeof(TextureWidget), typeof(TextWidget), typeof(AtlasSprite), typeof(SpriteType), typeof(SpriteFlip), typeof(FillDirection),
        typeof(Label), typeof(LabelAlignment), typeof(LabelEffect), typeof(LabelOverflow), typeof(BitmapFont), typeof(BitmapSymbol), typeof(EmojiProvider), typeof(EmojiVO), typeof(SymbolStyle), typeof(TextAlignment),
        typeof(Button), typeof(ButtonState), typeof(Toggle), typeof(Slider), typeof(ProgressBar), typeof(BarDirection), typeof(ScrollBar), typeof(ScrollBarCondition),
        typeof(InputField), typeof(InputType), typeof(InputValidation), typeof(InputFilter), typeof(ReturnKey),
        typeof(ScrollView), typeof(ScrollMovement), typeof(DragEffect), typeof(DragScrollView), typeof(CenterOnChild), typeof(SpringPanel), typeof(SpringPosition),
        typeof(WrapContent), typeof(Grid), typeof(GridArrangement), typeof(Table), typeof(TableDirection), typeof(ChildOrder), typeof(ChildSorting),
        typeof(EventListener), typeof(EventDelegate), typeof(ClickNotification),

        // Canvas
        typeof(Canvas), typeof(RectTransform), typeof(CanvasGraphic), typeof(CanvasImage), typeof(CanvasText), typeof(CanvasButton), typeof(CanvasInputField),
        typeof(CanvasMask), typeof(HorizontalLayout), typeof(EngineEvent), typeof(EngineEvent<>), typeof(EventTrigger), typeof(PointerEvent), typeof(PointerHit), typeof(PointerMoment),
    ];

    private static readonly Type[] _client =
    [
        // The shell
        typeof(AppLaunch), typeof(GameMain), typeof(PreLoadView), typeof(LoadingComponent), typeof(LoadingAnimation),
        typeof(Game.Preloader.Skin.LoadingPanelAnimation),
        typeof(ScriptPerf), typeof(PerfItem), typeof(ObjectPool2Hotfix<>), typeof(ObjectPool2<>),

        // Logs, events and messages between the parts of the game
        typeof(D), typeof(Debugger), typeof(OutputLogger), typeof(EventUtils.Events), typeof(EventUtils.EventsExtension),
        typeof(EventUtils.SafeAction), typeof(EventUtils.SafeAction<>), typeof(EventUtils.SafeAction<,>), typeof(EventUtils.SafeFunc<,>), typeof(EventUtils.SafeFunc<,,>),
        typeof(EventUtils.SafeFunc<,,,>), typeof(ZEventManager), typeof(ApplicationFacade), typeof(BaseProxy),
        typeof(Ketch.Interfaces.ICommand), typeof(Ketch.Interfaces.CreateCommandDelegate), typeof(Ketch.Interfaces.IFacade), typeof(Ketch.Interfaces.IMediator),
        typeof(Ketch.Interfaces.INotification), typeof(Ketch.Interfaces.INotifier), typeof(Ketch.Interfaces.IObserver), typeof(Ketch.Interfaces.IProxy),
        typeof(Ketch.Interfaces.NotificationDelegate), typeof(Ketch.Patterns.BaseCommand), typeof(Ketch.Patterns.Facade), typeof(Ketch.Patterns.MacroCommand),
        typeof(Ketch.Patterns.Mediator), typeof(Ketch.Patterns.Notification), typeof(Ketch.Patterns.Notifier), typeof(Ketch.Patterns.Observer), typeof(Ketch.Patterns.Proxy),

        typeof(ZAD.Framework.FSM.StateMachine), typeof(ZAD.Framework.FSM.Blackboard), typeof(ZAD.Framework.FSM.Transition), typeof(ZAD.Framework.FSM.Pipeline),
        typeof(ZAD.Framework.FSM.Condition), typeof(ZAD.Framework.FSM.ConditionType), typeof(ZAD.Framework.FSM.Param), typeof(ZAD.Framework.FSM.ParamType),
        typeof(ZAD.Framework.FSM.ParamValue), typeof(ZAD.Framework.FSM.ParamBoolean), typeof(ZAD.Framework.FSM.ParamFunc), typeof(ZAD.Framework.FSM.FuncParamHandler),

        // Time and collections
        typeof(RealTimer), typeof(RunTimer), typeof(Tessary.CM.TimerManager), typeof(Tessary.CM.Timer), typeof(RoutineProvider), typeof(RoutineHelper),
        typeof(ILDictionary<,>), typeof(CommonUtil), typeof(MathUtil), typeof(TimeUtil), typeof(LiangBarsky),

        // JSON; of its serializer only what reads into scripts' own types
        typeof(JsonNode), typeof(JsonObject), typeof(JsonArray), typeof(JsonValue), typeof(JsonElement), typeof(JsonValueKind), typeof(JsonException),
        typeof(JsonNodeOptions), typeof(JsonDocumentOptions),

        // What the game loads
        typeof(ResourceFacade), typeof(ResourceType), typeof(ResourceReleaseFacade), typeof(ZAD.Framework.Resources.Resource), typeof(IAsyncResourceRequest), typeof(AsyncLoadCallback),
        typeof(AssetConfig), typeof(AssetList), typeof(AssetNode), typeof(Selvane.Config.ConfigFormatter), typeof(WWWResponse), typeof(HttpMethodEnum),
        typeof(EngineRefCacheObject), typeof(RefCacheFacade), typeof(EngineObjectType), typeof(Drowsel.Util.SceneObjectPool2), typeof(LocalAsyncTemplate), typeof(WebTexture),
        typeof(MultipleAsyncResLoadRequest), typeof(MultipleAsyncResourceLoadRequest), typeof(LocalProjectAssetPath), typeof(ZAD.Framework.Resources.BundleShaderCollection),
        typeof(AtlasNameConst), typeof(UIAtlasSpriteInfoCollector),

        // What it fetches while it runs
        typeof(ResList), typeof(ResProperty), typeof(GameUpdate.UpdateFileInfo), typeof(GameUpdate.FileUpdateMgr.Result), typeof(GameUpdate.UpdateCacheMgr),
        typeof(GameUpdate.UpdateReturnCode), typeof(GameUpdate.UpdateStatus),

        // Tables and texts
        typeof(MetaBase<>), typeof(IMeta), typeof(MetaManager), typeof(MetaCache), typeof(Settings), typeof(Language), typeof(LanguageText),
        typeof(Selvane.Config.IMetaItemSet), typeof(LocalDataManager), typeof(PlayerPrefIdConst),

        // Screens, badges and sounds
        typeof(PopupFacade), typeof(IPopupFacade), typeof(DefaultPopupFacadeImplement), typeof(PopupParam), typeof(PopupParamKey), typeof(PopupConfig), typeof(PopupQueue),
        typeof(PopupQueueMode), typeof(PopupMenuFacade), typeof(IPopupMenuItem), typeof(IPopupMenuItemData), typeof(IPopupMenuItemFilter), typeof(MenuAnimationCallback),
        typeof(PopupAnimationDTO), typeof(PopupAnimationType), typeof(CommonPopupView), typeof(CommonPopupViewInitData), typeof(ScriptViewSkin),
        typeof(AdvancedScriptViewSkin), typeof(ZAD.EXCEPTION.ErrorManager), typeof(ErrorCode),
        typeof(UIManager), typeof(UIContainer), typeof(UIConst), typeof(UIUtil), typeof(GameButton), typeof(ButtonSound), typeof(RedPointSystem), typeof(RedPointNode),
        typeof(RedPointChange), typeof(RedPointNumCalcModel), typeof(CommonConst), typeof(UIWidgetSafeAreaTopAnchorAdapter), typeof(UIWidgetSafeAreaBottomAnchorAdapter),
        typeof(RedPointObj), typeof(RedPoint), typeof(RedPointConst), typeof(AudioFacade), typeof(AudioSourceData), typeof(GameAudioType), typeof(CommonAudioConst),

        typeof(BasePopupAnimation), typeof(ShrinkPopupAnimation), typeof(ExpandPopupAnimation), typeof(FlyingPopupAnimation), typeof(FloatingPopupAnimation), typeof(AutoHidePopupAction),
        typeof(TweenParam), typeof(PopupMenuFacade), typeof(PopupMenuItemPoolFacade), typeof(MenuAnimationCallback), typeof(Drowsel.PopupMenu.Animation.ItemAnimation),
        typeof(Drowsel.PopupMenu.Animation.ShrinkTo), typeof(Drowsel.PopupMenu.Animation.ExpandTo), typeof(Drowsel.PopupMenu.Animation.Expand),
        typeof(Drowsel.PopupMenu.Animation.ExpandWidth), typeof(Drowsel.PopupMenu.Animation.FlyingIn),
        typeof(IPopupMenuFacade), typeof(IPopupMenuItem), typeof(IPopupMenuItemData), typeof(IPopupMenuItemFactory), typeof(IPopupMenuItemFilter), typeof(IPopupMenuItemAnimation),
        typeof(AbstractPopupMenu), typeof(AbstractPopupMenuItem), typeof(AbstractPopupMenuItemData), typeof(AbstractPopupMenuItemFactory),

        // Widgets of the game's own, and small services around them
        typeof(UITools), typeof(UiUtils), typeof(AtlasUtil), typeof(ExUiMath), typeof(MultipleAtlasSpriteWrapper), typeof(HUDRoot), typeof(UIFollowTarget),
        typeof(EventTriggerListener), typeof(BehaviourEventListener), typeof(UIUpdateEventListener), typeof(UIPanelDepthEdit), typeof(Tessary.UiEx.UIButton),
        typeof(PressScale), typeof(ButtonScale), typeof(ButtonScale1), typeof(UIButtonClick), typeof(CheckBox), typeof(LabelSpriteComponent), typeof(ScaledLabelSpriteComponent), typeof(LabelSpriteCentering),
        typeof(UIStarSprite), typeof(UIStringBuilderNoWrapLabel), typeof(UIMask), typeof(UiParticleMask), typeof(RendererToWidget), typeof(UiSpriteRendererToWidget), typeof(UiParticleToWidget), typeof(EasyWidgetDepthHelper),
        typeof(EmojiManager), typeof(TweenProgress), typeof(SyncTweenAlpha), typeof(AutoPlay), typeof(AutoRun), typeof(UTweener), typeof(UTweenGroup), typeof(UTweenAlpha),
        typeof(UTweenPosition), typeof(UTweenRotation), typeof(UTweenScale), typeof(UTweenWidth), typeof(UTweenHight), typeof(UTweenImage),

        // Battles
        typeof(MatchManager), typeof(ZPatternUtil), typeof(PuzzleMiniBattleInitData), typeof(PuzzleMiniBattleEndData), typeof(PuzzleMiniBattleType), typeof(PuzzleMiniLevelDifficulty),
        typeof(SmallPuzzleStoryControl), typeof(ZSingleton.Singleton<>), typeof(ZMatch3.ZEraseManager), typeof(ZEraseMapController), typeof(ZUIManager), typeof(ZGameDialogBase),
        typeof(ZGameEvent), typeof(ZGameEventBase<>), typeof(GameEvents.EraseGameFinish), typeof(GameEvents.EraseBuyBooster), typeof(GameEvents.PromptShowTip), typeof(GameEvents.AddMoveOrTime),
        typeof(PluzzleAssetManager), typeof(Hot_Project.PluzzlePool), typeof(IconType), typeof(MiniPuzzleBoardEffect), typeof(MiniPuzzleBoardEffectType),
        typeof(MiniPuzzleBoardEffectQueueType), typeof(MiniPuzzleBoardEffectSequence), typeof(MiniPuzzleBoardEffectSkin),

        // Effects
        typeof(ParticleSystem), typeof(Particle), typeof(ParticleBurst), typeof(ParticleSource), typeof(FloatRange), typeof(TrailRenderer), typeof(Skeleton), typeof(SkeletonClip), typeof(SkeletonPart), typeof(SkeletonState), typeof(SkeletonData), typeof(SkeletonGraphic),
        typeof(SkeletonUIRenderer), typeof(SkeletonMaskMPB), typeof(SkeletonUtils), typeof(UIParticleWidget), typeof(EasyParticleGroup), typeof(EasyParticleLayer),
        typeof(UIParticleLoader), typeof(UIParticleToWidgetLoader), typeof(PoolParticleLifeController), typeof(FlyDropResource), typeof(ResPileAnim), typeof(ZFlyResIcon),
        typeof(FrameAnimationUI), typeof(SpriteRendererAnimation), typeof(AnimationConfig), typeof(AnimationEventListener), typeof(AnimationEventManager), typeof(AnimationCurveGetter),
        typeof(ParMove), typeof(AutoHide), typeof(TeleportEffectController), typeof(BakedAnimationPlayer),
        typeof(BlurBgComponent), typeof(BlurType), typeof(UIBlurTexture), typeof(DrawScreenMultiMaskCommand), typeof(BlackTextureMaskType), typeof(ShapeMaskProfile), typeof(GlobalShadow),
        typeof(EngineSpritePack), typeof(AdvancedEngineSpritePack), typeof(AdvancedEngineSpritePack.SingleSpriteInfo), typeof(NormalRendererColorAdjustor),
        typeof(MaterialFloatParamDriver), typeof(UIAtlasWithMeshRenderer), typeof(SpriteColorTween), typeof(LayerManager),
        typeof(GameBatchRenderManager), typeof(IBatchRenderContext),
        typeof(GPUInstanceRenderer.GPUInstanceGlobalRenderer), typeof(GPUInstanceRenderer.GPUInstanceHelper), typeof(GPUInstanceRenderer.RendererSupportStatus),
        typeof(SmartZombieRenderer), typeof(GPUInstanceRendererAsset.AnimationInfo), typeof(ZAD.Framework.Map.MapObjectDisplayType),

        // The game connection
        typeof(NetFacade), typeof(IGameProtocol), typeof(IGameProtocolFactory), typeof(ICommunicationUpdateFacade), typeof(IUpdateFacade), typeof(NoHandlerMessageBroadcaster),
        typeof(Communication.CommunicationManager), typeof(Communication.SocketClient), typeof(Communication.IChannel), typeof(Communication.NetActionType),
        typeof(Communication.DefaultCommunicationMessageFactory), typeof(Communication.ICommunicationMessageFactory), typeof(Communication.IDataDecoder),
        typeof(Communication.BaseCommunicationMessageHandlerRegistry), typeof(Communication.ICommunicationMessageHandlerRegistry),
        typeof(Communication.ICommunicationMessageHandler), typeof(Communication.ICommunicationMessageBroadcaster),
        typeof(ChatFacade), typeof(ChatManager), typeof(ChatPlayerData), typeof(ProtoDef), typeof(Chat.MessageBase), typeof(Google.Protobuf.CodedStreams),
        typeof(Google.Protobuf.CodedInputStream), typeof(Google.Protobuf.CodedOutputStream), typeof(Google.Protobuf.WireFormat), typeof(Google.Protobuf.ByteString),

        // The platform's store and account
        typeof(PlatformFacade), typeof(IPlatformPayProduct), typeof(PlatformType),
    ];

    // Of the client's settings the scripts need these; the addresses of the services stay out of their reach.
    private static readonly string[] _clientConfig =
    [
        "serverTime", "addMetaError", "GetPhoneBaseInfo", "appVersion", "GetStorageHost", "GetFullGetIpsUrl", "GetLoginIP", "updateBindPlatforms",
        "GetVersionInfo", "geoIpcCountry", "ConfigStorage", "systemCountry", "biIsReloading", "userId", "sign", "timestamp", "roleId", "loginToken",
        "serverId", "platformType", "platformId", "shortId", "gateSign", "isFirstEnterGame", "Release_CDN", "mapBlockIndex", "mapGroupIndex",
        "serverNextZeroClockTime", "metaParseFinished", "attackedMonster", "totalPay", "sessionId", "lastSyncOffset", "IsEvaluation", "appURL",
        "serverBaseTime", "serverOpenTime", "uniqueDeviceId", "IsSelectedGMSettingServer", "appVersionNum", "TaskScheduleUpdateLimit",
        "biMainBuildingLevel", "playerBaseLv", "supportLanguages", "isInGuide", "biAccountBindSrc", "existRoleServerIds", "state", "subState", "step",
        "state_time", "billboardContent", "billboardTitle", "privacyPolicyState", "otherInfo", "roleback", "Asset_Version", "Cache_AssetVersion",
        "Local_AssetVersion", "supportGPUInstance", "inGaming", "payServerId", "payServerCallbackAddr", "UPDATA_DIR", "sendCgLoginTime",
        "mapAssetUsedResources",
    ];

    /// <summary>Set up before an assembly is loaded: what is not here is refused at load.</summary>
    public static void AllowIn(ScriptBindings bindings)
    {
        foreach (var type in _engine.Concat(_client)) AllowWhole(bindings, type);
        AllowFoundation(bindings);
        AllowPlatform(bindings);
        // The records of the tables, the events that the parts of the game tell each other, and the chat's messages.
        foreach (var type in typeof(CLRBindings).Assembly.GetExportedTypes())
            if (IsHarmless(type) || type.IsAssignableTo(typeof(IMeta)) || type.Namespace is "ParticleEffect" or "GameEvents" or "ZUIEvents" or "ZSettingEvents" or "Ashgrove.Protocol.Structure") AllowWhole(bindings, type);
        foreach (var type in typeof(EngineObject).Assembly.GetExportedTypes())
            if (IsHarmless(type)) bindings.Allow(type);
        foreach (var type in _passedOn) bindings.Allow(type, "none");
        // What scripts may derive from is theirs to name.
        foreach (var type in HotFixBinding.NewAdaptors().SelectMany(a => a.NativeBaseTypes).Where(t => t.Assembly != typeof(object).Assembly && !t.IsGenericType))
            AllowWhole(bindings, type);
        bindings.Allow(typeof(MainReloadManager), nameof(MainReloadManager.ReloadGame));
        AllowMembers(bindings, typeof(ClientConfig), _clientConfig);

        bindings.Allow(typeof(ZAD.Framework.Resources.AssetBundleManager), "get_Instance", "GetResPath", "InitAssetConfig");
        bindings.Allow(typeof(ZAD.Framework.Resources.ResourceManager), "get_Instance", "LoadAsync", "get_AssetVersion");
        bindings.Allow(typeof(GameUpdate.DownloadVersionStep), ".ctor", "Enter", "IsDone", "IsSuccess", "GetVMSData");
        bindings.Allow(typeof(GameUpdate.VMSData), "versionSetting", "assetSetting", "CheckValid");
        bindings.Allow(typeof(GameUpdate.VersionSetting), "assetVersion", "minAssetVersion", "forceUpdate");
        bindings.Allow(typeof(GameUpdate.AssetSetting), "url", "secondaryUrl");
        bindings.Allow(typeof(GameUpdate.FileUpdateMgr), "DownloadFiles", "StopDownload", "ChangeDownloadSpeed");
        bindings.Allow(typeof(GameUpdate.UpdateUtils), "CalcFileMd5");
        bindings.Allow(typeof(JsonSerializer), nameof(JsonSerializer.Deserialize));
        bindings.Deny([.. typeof(JsonSerializer).GetMethods().Where(m => m.Name == nameof(JsonSerializer.Deserialize) && !JsonRedirections.IsReplaced(m))]);
        bindings.Allow(typeof(JsonSerializerOptions), "none");
        // These take any object and would write out all that it has.
        bindings.Deny([.. new[] { typeof(JsonNode), typeof(JsonArray), typeof(JsonValue) }.SelectMany(t => t.GetMethods())
            .Where(m => m.IsGenericMethod && m.Name is ("Create" or "Add" or "ReplaceWith"))]);

        // These call any method of a component by its name.
        bindings.Deny(typeof(Component), nameof(Component.CallLater));
        bindings.Deny(typeof(SceneObject), nameof(SceneObject.Send));
        bindings.Deny(
            typeof(Component).GetMethod(nameof(Component.StartRoutine), [typeof(string), typeof(object)])!,
            typeof(EventDelegate).GetConstructor([typeof(Component), typeof(string)])!);
        bindings.Deny(typeof(EventDelegate), nameof(EventDelegate.methodName));
    }

    /// <summary>Replaces the native methods that must know script classes, or that must not be told everything by scripts.</summary>
    public static void Initialize(ScriptDomain domain)
    {
        ComponentRedirections.Register(domain);
        FileRedirections.Register(domain);
    }

    /// <summary>Nothing can be done with these but to name them.</summary>
    private static bool IsHarmless(Type type) => type.IsEnum || type.IsSubclassOf(typeof(Delegate));

    private static void AllowWhole(ScriptBindings bindings, Type type)
    {
        bindings.Allow(type);
        foreach (var nested in type.GetNestedTypes()) AllowWhole(bindings, nested);
    }
}
