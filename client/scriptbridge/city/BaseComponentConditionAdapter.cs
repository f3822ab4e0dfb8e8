/*
 * Wraps a script object so that native code can use it as a BaseComponentConfig: the overrides
 * forward to the script's methods of the same name and leave base out, so an unanswered call
 * yields false or has no effect.
 */
using Cinderhold.Interpreter;
using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>Adaptor for script conditions that decide whether the components of a city object are shown.</summary>
public class BaseComponentConditionAdapter()
    : AdaptorFactory<BaseComponentConfig, BaseComponentConditionAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : BaseComponentConfig, ScriptAdaptorInstance
    {
        private readonly ScriptObject? instance;
        private ForwardedMember mIsCompleted = new("IsCompleted");
        private ForwardedMember mRecycle = new("Recycle");
        private ForwardedMember mReset = new("Reset");

        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        /// <summary>
        /// Ask reports whether the script answered, result holds the answer; both must be true, so
        /// no answer counts as not completed.
        /// </summary>
        public override bool IsCompleted() => mIsCompleted.Ask(instance, out bool result) && result;

        public override void Recycle() => mRecycle.Call(instance);

        public override void Reset(InnerCityNodeBaseVO host) => mReset.Call(instance, host);
    }
}
