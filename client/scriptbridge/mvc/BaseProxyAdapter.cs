using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Adaptor for script proxies that handle messages of the game server. Scripts clean up in DoOnRemove; OnRemove is not forwarded,
/// since the native method removes the proxy's message handlers.
/// </summary>
public class BaseProxyAdapter() : AdaptorFactory<BaseProxy, BaseProxyAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : BaseProxy, ScriptAdaptorInstance
    {
        private readonly ScriptObject? instance;
        private ForwardedMember mOnRegister = new("OnRegister"), mDoOnRemove = new("DoOnRemove");

        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        public override void OnRegister() => mOnRegister.Call(instance);
        protected override void DoOnRemove() => mDoOnRemove.Call(instance);
    }
}
