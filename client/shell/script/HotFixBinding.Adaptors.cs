using System.Numerics;
using Cinderhold.Interpreter;

namespace Cinderhold;

// What script classes may derive from, and the values that scripts compute with unboxed.
public partial class HotFixBinding
{
    public void CrossBindingAdapter(ScriptDomain domain)
    {
        domain.RegisterAdaptor(new IEnumerableAdapter());
        domain.RegisterAdaptor(new IEnumeratorAdapter());
        domain.RegisterAdaptor(new MyRoutineAdapter());
        domain.RegisterAdaptor(new BaseProxyAdapter());
        domain.RegisterAdaptor(new MyBehaviourAdapter());
        domain.RegisterAdaptor(new TimerHandleAdapter());
        domain.RegisterAdaptor(new IPlatformPayProductAdapter());
        domain.RegisterAdaptor(new IComparableAdapter());
        domain.RegisterAdaptor(new IComparerAdapter());
        domain.RegisterAdaptor(new ICommunicationMessageHandlerAdapter());
        domain.RegisterAdaptor(new ICloneableAdapter());
        domain.RegisterAdaptor(new MediatorAdapter());
        domain.RegisterAdaptor(new CodCommandAdapter());
        domain.RegisterAdaptor(new CustomWaitInstructionAdapter());
        domain.RegisterAdaptor(new ICommunicationMessageBroadcasterAdapter());
        domain.RegisterAdaptor(new ProxyAdapter());
        domain.RegisterAdaptor(new DictionaryLongAdapter());
        domain.RegisterAdaptor(new DictionaryIntAdapter());
        domain.RegisterAdaptor(new DictionaryStringAdapter());
        domain.RegisterAdaptor(new ListAdapter());
        domain.RegisterAdaptor(new QueueAdpater());
        domain.RegisterAdaptor(new StackAdapter());
        domain.RegisterAdaptor(new StackIntAdapter());
        domain.RegisterAdaptor(new IEnumeratorIntAdapter());
        domain.RegisterAdaptor(new IEnumeratorInt64Adapter());
        domain.RegisterAdaptor(new IEnumeratorStringAdapter());
        domain.RegisterAdaptor(new IEnumeratorKeyValuePairAdapter());
        domain.RegisterAdaptor(new IEnumeratorKeyValuePairIntAdapter());
        domain.RegisterAdaptor(new ProtocolAdapter());
        domain.RegisterAdaptor(new IAsynchronousRequestAdapter());
    }

    private static void RegisterValueBinders(ScriptDomain domain)
    {
        domain.RegisterValueBinder(new ColorBinder());
        domain.RegisterValueBinder(new ScriptValueBinder<Quaternion>());
        domain.RegisterValueBinder(new ScriptValueBinder<Vector2>());
        domain.RegisterValueBinder(new Vector2IntBinder());
        domain.RegisterValueBinder(new ScriptValueBinder<Vector3>());
        domain.RegisterValueBinder(new Vector3IntBinder());
        domain.RegisterValueBinder(new LiangBarskyBinder());
    }
}
