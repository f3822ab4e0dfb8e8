using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script factories that create the items of a list.</summary>
public class IItemRendererFactoryAdapter()
    : AdaptorFactory<IItemRendererFactory, IItemRendererFactoryAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IItemRendererFactory
    {
        private ForwardedMember mCreateItem = new("CreateItem") { IsOpen = true }, mDestroyItem = new("DestroyItem") { IsOpen = true };

        public IItemRenderer? CreateItem(SceneObject template) => mCreateItem.Ask(instance, template, out IItemRenderer? row) ? row : null;
        public void DestroyItem(IItemRenderer? renderer) => mDestroyItem.Call(instance, renderer);
    }
}
