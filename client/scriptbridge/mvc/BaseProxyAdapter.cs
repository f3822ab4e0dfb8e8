using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Script proxies that take messages of the game server. They clean up in DoOnRemove: OnRemove stays the native one,
/// which then takes their message handlers away.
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
