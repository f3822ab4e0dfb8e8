/*
 * Lets a script supply two steps of the native menu item factory, creating an item from a template
 * and preparing it for destruction. The remaining factory behaviour is inherited.
 */
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script factories of menu items that extend the native factory.</summary>
public class AbstractPopupMenuItemFactoryAdapter()
    : AdaptorFactory<AbstractPopupMenuItemFactory, AbstractPopupMenuItemFactoryAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : AbstractPopupMenuItemFactory, ScriptAdaptorInstance
    {
        private ScriptObject? instance;
        private ForwardedMember
            mDoCreateMenuItem = new("DoCreateMenuItem") { IsOpen = true },
            mBeforeDestroyMenuItem = new("BeforeDestroyMenuItem");

        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject { get => instance; set => instance = value; }

        /// <summary>
        /// The template goes to the script as received. Without an answer the result is null, which
        /// the native code calling this step has to expect.
        /// </summary>
        public override IPopupMenuItem DoCreateMenuItem(SceneObject template) =>
            mDoCreateMenuItem.Ask(instance, template, out IPopupMenuItem item) ? item : null!;

        /// <summary>
        /// The base version is not called, whether or not the script handles this.
        /// </summary>
        public override void BeforeDestroyMenuItem(IPopupMenuItem item) => mBeforeDestroyMenuItem.Call(instance, item);
    }
}
