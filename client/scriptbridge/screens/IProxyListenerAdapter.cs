/*
 * Turns calls of GuideClickComponent.IProxyListener into calls of a script object. The factory
 * wraps the script object in an Adaptor, which passes each argument on unchanged.
 */
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that perform the click of a tutorial step.</summary>
public class IProxyListenerAdapter() : AdaptorFactory<GuideClickComponent.IProxyListener, IProxyListenerAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), GuideClickComponent.IProxyListener
    {
        /// <summary>
        /// The flags differ per member: SkipClick sets IsOwn, ExecuteClick and SetInteractive do
        /// not.
        /// </summary>
        private ForwardedMember
            mHasClickHandlerGet = new("get_hasClickHandler") { IsOwn = true, IsOpen = true },
            mExecuteClick = new("ExecuteClick") { IsOpen = true },
            mSetInteractive = new("SetInteractive") { IsOpen = true },
            mSkipClick = new("SkipClick") { IsOwn = true, IsOpen = true };

        /// <summary>
        /// When Ask returns false, the listener counts as having no click handler.
        /// </summary>
        public bool hasClickHandler => mHasClickHandlerGet.Ask(instance, out bool hasHandler) && hasHandler;
        public void ExecuteClick(SceneObject target) => mExecuteClick.Call(instance, target);
        public void SetInteractive(bool open) => mSetInteractive.Call(instance, open);
        public void SkipClick() => mSkipClick.Call(instance);
    }
}
