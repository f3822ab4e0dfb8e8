/*
 * Hands both creation and destruction of menu items to a script object through the bare factory
 * interface. No native step runs before or after the script's own.
 */
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script factories of menu items that use nothing of the native factory.</summary>
public class IPopupMenuItemFactoryAdapter() : AdaptorFactory<IPopupMenuItemFactory, IPopupMenuItemFactoryAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IPopupMenuItemFactory
    {
        private ForwardedMember
            mCreateMenuItem = new("CreateMenuItem") { IsOwn = true, IsOpen = true },
            mDestroyMenuItem = new("DestroyMenuItem") { IsOpen = true };

        /// <summary>
        /// A missing answer gives null, which the caller has to check although the type does not
        /// show it.
        /// </summary>
        public IPopupMenuItem CreateMenuItem() => mCreateMenuItem.Ask(instance, out IPopupMenuItem item) ? item : null!;
        public void DestroyMenuItem(IPopupMenuItem item) => mDestroyMenuItem.Call(instance, item);
    }
}
