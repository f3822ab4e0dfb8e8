using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that run delayed calls.</summary>
public class ILimitUpdatorAdapter() : AdaptorFactory<ILimitUpdator, ILimitUpdatorAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), ILimitUpdator
    {
        private ForwardedMember
            mActiveGet = new("get_active") { IsOwn = true, IsOpen = true },
            mActiveSet = new("set_active") { IsOwn = true, IsOpen = true };

        public bool active
        {
            get => mActiveGet.Ask(instance, out bool active) && active;
            set => mActiveSet.Call(instance, value);
        }
    }
}
