using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Script classes that are the handles of their own delayed calls.</summary>
public class TimerHandleAdapter() : AdaptorFactory<TimerHandle, TimerHandleAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : TimerHandle, ScriptAdaptorInstance
    {
        public ScriptObject? ScriptObject { get; set; } = instance;
    }
}
