/*
 * Backs the data of a native menu item with a script object. Id and interactive state can live in
 * the script or in the base class, depending on which accessors the script takes. Type and factory
 * come from the script alone, with fixed substitutes of 0 and null.
 */
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that hold the data of a menu item.</summary>
public class AbstractPopupMenuItemDataAdapter()
    : AdaptorFactory<AbstractPopupMenuItemData, AbstractPopupMenuItemDataAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : AbstractPopupMenuItemData, ScriptAdaptorInstance
    {
        private ScriptObject? instance;
        private ForwardedMember
            mTypeGet = new("get_type") { IsOwn = true, IsOpen = true },
            mIdGet = new("get_id") { IsOwn = true },
            mIdSet = new("set_id") { IsOwn = true },
            mInteractiveGet = new("get_interactive") { IsOwn = true },
            mInteractiveSet = new("set_interactive") { IsOwn = true },
            mFactoryGet = new("get_factory") { IsOwn = true, IsOpen = true };

        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        /// <summary>
        /// Reads and writes the same field that the forwarded calls use, so replacing the object
        /// redirects later calls to the new one.
        /// </summary>
        public ScriptObject? ScriptObject { get => instance; set => instance = value; }

        public override int type => mTypeGet.Ask(instance, out int type) ? type : 0;
        /// <summary>
        /// Without an answer this is null despite the non-nullable type, so a caller that uses it
        /// directly would throw.
        /// </summary>
        public override IPopupMenuItemFactory factory => mFactoryGet.Ask(instance, out IPopupMenuItemFactory factory) ? factory : null!;

        public override string id
        {
            get => mIdGet.Ask(instance, out string id) ? id : base.id;
            // Stored in base.id when the script does not take the write.
            set { if (!mIdSet.Call(instance, value)) base.id = value; }
        }

        public override bool interactive
        {
            get => mInteractiveGet.Ask(instance, out bool isInteractive) ? isInteractive : base.interactive;
            set { if (!mInteractiveSet.Call(instance, value)) base.interactive = value; }
        }
    }
}
