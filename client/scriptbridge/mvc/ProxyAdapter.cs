using Cinderhold.Interpreter;
using Ketch.Patterns;

namespace Cinderhold;

/// <summary>Adaptor for script proxies, which hold data.</summary>
public class ProxyAdapter() : AdaptorFactory<Proxy, ProxyAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : Proxy, ScriptAdaptorInstance
    {
        private readonly ScriptObject? instance;
        private ForwardedMember
            mOnRegister = new("OnRegister"),
            mOnRemove = new("OnRemove"),
            mProxyNameGet = new("get_ProxyName") { IsOwn = true },
            mDataGet = new("get_Data") { IsOwn = true },
            mDataSet = new("set_Data") { IsOwn = true };

        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        public override string ProxyName => mProxyNameGet.Ask(instance, out string name) ? name : base.ProxyName;

        public override object? Data
        {
            get => mDataGet.Ask(instance, out object? data) ? data : base.Data;
            set { if (!mDataSet.Call(instance, value)) base.Data = value; }
        }

        public override void OnRegister() => mOnRegister.Call(instance);
        public override void OnRemove() => mOnRemove.Call(instance);
    }
}
