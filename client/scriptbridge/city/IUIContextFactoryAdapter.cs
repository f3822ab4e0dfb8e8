using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script factories that create the context of a view above a map object.</summary>
public class IUIContextFactoryAdapter()
    : AdaptorFactory<BaseMapEntityUIComponent.IUIContextFactory, IUIContextFactoryAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? script) : InterfaceAdaptor(script), BaseMapEntityUIComponent.IUIContextFactory
    {
        private ForwardedMember mGetContext = new("GetContext");
        private ForwardedMember mClear = new("Clear");

        public UIComponentContext? GetContext(object? data) =>
            mGetContext.Ask(instance, data, out UIComponentContext? result) ? result : null;

        public void Clear() => mClear.Call(instance);
    }
}
