using System.Numerics;
using Cinderhold.Interpreter;

namespace Cinderhold;

// The native types that script classes may derive from, and the value types that scripts use unboxed.
public partial class HotFixBinding
{
    internal static ScriptAdaptorFactory[] NewAdaptors() =>
    [
        new IEnumerableAdapter(),
        new IEnumeratorAdapter(),
        new MyRoutineAdapter(),
        new BaseProxyAdapter(),
        new MyBehaviourAdapter(),
        new TimerHandleAdapter(),
        new IPlatformPayProductAdapter(),
        new BaseScriptViewAdapter(),
        new AddMaskPopupActionAdapter(),
        new BasePopupActionAdapter(),
        new IResourceUnitAdapter(),
        new IComparableAdapter(),
        new IComparerAdapter(),
        new ICommunicationMessageHandlerAdapter(),
        new BaseScriptItemRendererViewAdapter(),
        new IPopupMenuDataAdapter(),
        new ICloneableAdapter(),
        new MediatorAdapter(),
        new CodCommandAdapter(),
        new IBatchRenderContextAdapter(),
        new CustomWaitInstructionAdapter(),
        new AbstractPopupMenuAdapter(),
        new IPopupMenuFacadeAdapter(),
        new AbstractPopupViewAdpater(),
        new BaseGamePopupViewAdapter(),
        new MaskContextAdpater(),
        new ICommunicationMessageBroadcasterAdapter(),
        new IItemRendererFactoryAdapter(),
        new ProxyAdapter(),
        new IItemRendererAdapter(),
        new AsyncTextureAdapter(),
        new AsyncEtc1TextureAdapter(),
        new DictionaryLongAdapter(),
        new DictionaryIntAdapter(),
        new DictionaryStringAdapter(),
        new ListAdapter(),
        new QueueAdpater(),
        new StackAdapter(),
        new StackIntAdapter(),
        new IProxyListenerAdapter(),
        new IEnumeratorIntAdapter(),
        new IEnumeratorInt64Adapter(),
        new IEnumeratorStringAdapter(),
        new IEnumeratorKeyValuePairAdapter(),
        new IEnumeratorKeyValuePairIntAdapter(),
        new IPopupMenuItemAnimationAdapter(),
        new IPopupMenuItemFactoryAdapter(),
        new AbstractPopupMenuItemAdapter(),
        new AbstractPopupMenuItemDataAdapter(),
        new AbstractPopupMenuItemFactoryAdapter(),
        new IGameProtocolFactoryAdapter(),
        new ProtocolAdapter(),
        new ILimitUpdatorAdapter(),
        new ICommunicationUpdateFacadeAdapter(),
        new MapElementAdapter(),
        new ICoordinateVOAdapter(),
        new MapEntityPoolAdapter(),
        new IMapContentAdapter(),
        new MapEntityAdapter(),
        new MapLodEntityAdapter(),
        new IMapEntityComponentAdapter(),
        new BaseMapEntityUIComponentAdapter(),
        new IUIContextFactoryAdapter(),
        new PriorityQueueNodeAdapter(),
        new IAsynchronousRequestAdapter(),
        new MapAsynRequestAdapter(),
        new ITransformerAdapter(),
        new EntityComponentViewAdapter(),
        new BaseComponentConditionAdapter(),
        new StateMachineAdapter(),
        new IRankRewardsAdapter(),
        new AbstractBuildingEntityAdapter(),
        new DefaultBuildingEntityAdapter(),
        new NodeAdapter(),
        new TaskAdapter(),
        new InnerCityNodeBaseVOAdapter(),
        new IPopupViewAdapter(),
        new BaseInputValidatorAdpater(),
    ];

    public void CrossBindingAdapter(ScriptDomain domain)
    {
        foreach (var adaptor in NewAdaptors()) domain.RegisterAdaptor(adaptor);
    }

    private static void RegisterValueBinders(ScriptDomain domain)
    {
        domain.RegisterValueBinder(new ColorBinder());
        domain.RegisterValueBinder(new ScriptValueBinder<Quaternion>());
        domain.RegisterValueBinder(new ScriptValueBinder<Vector2>());
        domain.RegisterValueBinder(new Vector2IntBinder());
        domain.RegisterValueBinder(new ScriptValueBinder<Vector3>());
        domain.RegisterValueBinder(new Vector3IntBinder());
        domain.RegisterValueBinder(new MaskPopupStyleBinder());
        domain.RegisterValueBinder(new PopupAnimationDTOBinder());
        domain.RegisterValueBinder(new LiangBarskyBinder());
    }
}
