/*
 * Gives native code a popup menu service whose work is done by a script object. Registering a
 * menu, showing it and hiding it are plain forwards with no result, so a caller learns the outcome
 * through the active and visible flags, which are asked of the script on each read.
 */
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that show and close popup menus.</summary>
public class IPopupMenuFacadeAdapter() : AdaptorFactory<IPopupMenuFacade, IPopupMenuFacadeAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IPopupMenuFacade
    {
        private ForwardedMember
            mActiveGet = new("get_active") { IsOwn = true, IsOpen = true },
            mVisibleGet = new("get_visible") { IsOwn = true, IsOpen = true },
            mRegistPopupMenuAgent = new("RegistPopupMenuAgent"),
            mShowMenu = new("ShowMenu") { IsOpen = true },
            mHideMenu = new("HideMenu") { IsOpen = true };

        /// <summary>
        /// No answer reads as false, so a script without this getter looks the same as an inactive
        /// one.
        /// </summary>
        public bool active => mActiveGet.Ask(instance, out bool active) && active;
        public bool visible => mVisibleGet.Ask(instance, out bool visible) && visible;
        public void RegistPopupMenuAgent(AbstractPopupMenu agent) => mRegistPopupMenuAgent.Call(instance, agent);
        public void ShowMenu(IPopupMenuData menuData, Transform followTarget) => mShowMenu.Call(instance, menuData, followTarget);
        public void HideMenu(bool cleanup) => mHideMenu.Call(instance, cleanup);
    }
}
