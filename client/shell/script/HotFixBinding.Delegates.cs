using System;
using System.Collections.Generic;
using System.Numerics;
using System.Text.Json.Nodes;
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using Communication;
using GameUpdate;
using Google.Protobuf;
using Ketch.Interfaces;
using ParticleEffect;
using Selvane.Config;
using ZAD.Framework.Resources;

namespace Cinderhold;

// What native code is handed in place of a script's function.
public partial class HotFixBinding
{
    private static readonly Type[] _procedures =
    [
        typeof(Action<ZCoordinate>),
        typeof(Action<ZCoordinate, ZCoordinate>),
        typeof(Action<object>),
        typeof(Action<SceneObject>),
        typeof(Action<SceneObject, Vector2>),
        typeof(Action<IMetaItemSet, bool>),
        typeof(Action<bool>),
        typeof(Action<float>),
        typeof(Action<bool, string>),
        typeof(Action<PlatformFacade.ResponseMessage>),
        typeof(Action<INotification>),
        typeof(Action<IAsyncResourceRequest>),
        typeof(Action<TouchGesture>),
        typeof(Action<EngineObject>),
        typeof(Action<string, object>),
        typeof(Action<SceneObject, bool>),
        typeof(Action<int>),
        typeof(Action<Panel>),
        typeof(Action<SceneObject, float>),
        typeof(Action<IResourceUnit, ResourceReleaseFacade.ResourceToken>),
        typeof(Action<Vector2>),
        typeof(Action<BaseAnimationHandler>),
        typeof(Action<Vector3>),
        typeof(Action<bool, Vector3>),
        typeof(Action<int, object, int, object>),
        typeof(Action<JsonObject>),
        typeof(Action<long>),
        typeof(Action<int, object>),
        typeof(Action<BlackboardChange, object>),
        typeof(Action<float, int, int>),
        typeof(Action<WWWResponse>),
        typeof(Action<string>),
        typeof(Action<int, AbstractPopupViewAdpater.Adaptor, object>),
        typeof(Action<TimelineDirector>),
        typeof(Action<Color>),
        typeof(Action<string, bool, string>),
        typeof(Action<List<Resource>>),
        typeof(Action<object, List<SceneObject>>),
        typeof(Action<int, int>),
        typeof(Action<SceneObject, int, int>),
        typeof(Action<Vector4>),
        typeof(Action<Quaternion>),
        typeof(Action<NetState>),
        typeof(Action<ScriptObject>),
        typeof(Action<Resource>),
        typeof(Action<NetActionType, string>),
        typeof(Action<bool, string, object>),
        typeof(Action<byte[], object>),
        typeof(Action<CodedInputStream>),
        typeof(Action<CodedOutputStream>),
        typeof(Action<PuzzleMiniBattleEndData>),
        typeof(Action<GameEvents.EraseBuyBooster>),
        typeof(Action<PuzzleMiniBattleType, int>),
        typeof(Action<IGameProtocol>),
        typeof(Action<ProtocolAdapter>),
        typeof(Action<IGameProtocol, string, string, int>),
        typeof(Action<string, byte[], long>),
        typeof(Action<string, byte[]>),
        typeof(Action<WebResult, long, string>),
        typeof(Action<Message>),
        typeof(Action<ChatVO>),
        typeof(Action<long, long>),
        typeof(Action<long, string>),
        typeof(Action<long, string, Vector3>),
        typeof(Action<string, string>),
        typeof(Action<string, float>),
        typeof(Action<string, FileUpdateMgr.Result>),
        typeof(Action<string, float, float>),
        typeof(Action<string, FileUpdateMgr.Result, float>),
        typeof(Action<string, bool, float>),
        typeof(Action<string, FileUpdateMgr.Result, int>),
        typeof(Action<string, float, int>),
        typeof(Action<FileUpdateMgr.Result, long, object>),
        typeof(Action<float, long, object>),
        typeof(Action<string, SceneLoadMode>),
    ];

    private static readonly Type[] _functions =
    [
        typeof(Func<string, bool>),
        typeof(Func<float>),
        typeof(Func<ScriptObject, ScriptObject, int>),
        typeof(Func<int>),
        typeof(Func<ScriptObject, bool>),
        typeof(Func<Vector3>),
        typeof(Func<long>),
        typeof(Func<object, object, int>),
        typeof(Func<GestureKind, TouchGesture, bool>),
        typeof(Func<ICommand>),
        typeof(Func<float, float, bool>),
        typeof(Func<IComparableAdapter.Adaptor, IComparableAdapter.Adaptor, int>),
        typeof(Func<MyRoutineAdapter.Adaptor, MyRoutineAdapter.Adaptor, int>),
        typeof(Func<ICloneableAdapter.Adaptor, bool>),
        typeof(Func<ProtocolAdapter.Adaptor, bool>),
        typeof(Func<ProtocolAdapter.Adaptor, ProtocolAdapter.Adaptor, int>),
        typeof(Func<MyRoutineAdapter.Adaptor, bool>),
        typeof(Func<ICloneableAdapter.Adaptor, ICloneableAdapter.Adaptor, int>),
        typeof(Func<CodCommandAdapter.Adaptor>),
        typeof(Func<MapElementAdapter.Adaptor, MapElementAdapter.Adaptor, int>),
        typeof(Func<Color>),
        typeof(Func<int, int, bool>),
        typeof(Func<Vector4>),
        typeof(Func<object[], object[], int>),
        typeof(Func<List<string>, string, int, object>),
        typeof(Func<object, string>),
        typeof(Func<Vector3, Vector3>),
        typeof(Func<int, int, Vector3>),
        typeof(Func<string, string>),
        typeof(Func<int, float>),
        typeof(Func<string>),
        typeof(Func<KeyValuePair<int, List<ScriptObject>>, int>),
        typeof(Func<KeyValuePair<int, List<ScriptObject>>, List<ScriptObject>>),
        typeof(Func<ChatVO, bool>),
        typeof(Func<List<ChatVO>>),
        typeof(Func<int, int, int>),
        typeof(Func<string, string, int>),

        // Downloads: what to get, its progress, its end
        typeof(Func<int, Action<string, float, float>, Action<string, bool, float>, bool, bool>),
        typeof(Func<string[], Action<string, float, float>, Action<string, bool, float>, bool, bool>),
        typeof(Func<int, Action<string, float, int>, Action<string, bool, int>, bool, bool>),
        typeof(Func<string[], Action<string, float, int>, Action<string, bool, int>, bool, bool>),
        typeof(Func<int, Action<string, bool, int>, bool, int, bool>),
        typeof(Func<string[], Action<string, bool, int>, bool, int, bool>),
        typeof(Func<int, Action<FileUpdateMgr.Result, long, object>, bool, int, bool>),
        typeof(Func<string[], Action<FileUpdateMgr.Result, long, object>, bool, int, bool>),
        typeof(Func<int, Action<float, long, object>, Action<FileUpdateMgr.Result, long, object>, object, bool>),
        typeof(Func<string[], Action<float, long, object>, Action<FileUpdateMgr.Result, long, object>, object, bool>),
        typeof(Func<HashSet<string>, Action<float, long, object>, Action<FileUpdateMgr.Result, long, object>, object, bool>),

        typeof(Func<int, int, object, bool>),
        typeof(Func<bool>),
        typeof(Func<MyRoutineAdapter.Adaptor>),
        typeof(Func<object, string, object>),
    ];

    // Types with a name of their own. A script's function becomes one of them directly.
    private static readonly Type[] _named =
    [
        typeof(WrapContent.ItemCall),
        typeof(Comparison<MapElementAdapter.Adaptor>),
        typeof(Predicate<ProtocolAdapter.Adaptor>),
        typeof(Comparison<ProtocolAdapter.Adaptor>),
        typeof(Predicate<ICloneableAdapter.Adaptor>),
        typeof(Comparison<ICloneableAdapter.Adaptor>),
        typeof(Predicate<MyRoutineAdapter.Adaptor>),
        typeof(Comparison<MyRoutineAdapter.Adaptor>),
        typeof(Comparison<IComparableAdapter.Adaptor>),
        typeof(CreateCommandDelegate),
        typeof(CenterOnChild.CenterCall),
        typeof(BaseAnimationHandler.HandlerFinishDelegate),
        typeof(Predicate<ScriptObject>),
        typeof(Table.RepositionCall),
        typeof(ScrollView.FirstSpringOverCall),
        typeof(ScrollView.SpringOverCall),
        typeof(Bastide.ScriptEngine.Delegates.SceneObjectAction),
        typeof(EventListener.FloatCall),
        typeof(EventListener.BoolCall),
        typeof(ScrollView.DragCall),
        typeof(EngineRefCacheObject.DestroyDelegate),
        typeof(GestureHandler),
        typeof(SpringPanel.FinishedCall),
        typeof(Comparison<ScriptObject>),
        typeof(AsyncLoadCallback),
        typeof(NotificationDelegate),
        typeof(PlatformFacade.PlatformRequestDelegate),
        typeof(ResourceFacade.FilterAssetDeleagate),
        typeof(EventListener.VoidCall),
        typeof(EventListener.VectorCall),
        typeof(EventDelegate.Callback),
        typeof(Comparison<object[]>),
        typeof(AnimationEventListener.VoidFrameEventDelegate),
        typeof(AnimationEventListener.FloatFrameEventDelegate),
        typeof(AnimationEventListener.IntFrameEventDelegate),
        typeof(AnimationEventListener.StringFrameEventDelegate),
        typeof(Action),
        typeof(Puzzle.Core.View.UIEventListener.VoidDelegate),
        typeof(Tessary.Http.OnRequestErrorDelegate),
        typeof(Tessary.Http.OnRequestSuccessDelegate),
        typeof(ScrollView.DragToEndCall),
        typeof(Predicate<ChatVO>),
        typeof(Comparison<int>),
        typeof(Comparison<string>),
    ];

    public void RegisterDelegate(ScriptDomain domain)
    {
        domain.DelegateManager.Register(_procedures);
        domain.DelegateManager.Register(_functions);
        domain.DelegateManager.Register(_named);
    }
}
