/*
 * Lets native code drive a script object through IBatchRenderContext. The two flags ask the script
 * again on every read, and nothing is cached here. The two render methods pass the call on and
 * drop its result, so a caller cannot tell whether the script handled it.
 */
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that render in batches.</summary>
public class IBatchRenderContextAdapter() : AdaptorFactory<IBatchRenderContext, IBatchRenderContextAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IBatchRenderContext
    {
        private ForwardedMember
            mActiveGet = new("get_active") { IsOpen = true },
            mSupportGPUInstanceGet = new("get_supportGPUInstance") { IsOpen = true },
            mOnGPUInstanceRender = new("OnGPUInstanceRender") { IsOpen = true },
            mOnNormalRender = new("OnNormalRender") { IsOpen = true };

        /// <summary>
        /// When Ask returns false, the &amp;&amp; gives false without looking at the out value.
        /// </summary>
        public bool active => mActiveGet.Ask(instance, out bool active) && active;
        public bool supportGPUInstance => mSupportGPUInstanceGet.Ask(instance, out bool supported) && supported;
        public void OnGPUInstanceRender() => mOnGPUInstanceRender.Call(instance);
        public void OnNormalRender() => mOnNormalRender.Call(instance);
    }
}
