/*
 * Lets a script object act as a native menu item. Most members try the script first and use the
 * inherited item when it does not respond, so a script can replace single parts and keep the rest.
 * The type number and OnFinishShow are the exceptions, since neither turns to the base class.
 */
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script menu items.</summary>
public class AbstractPopupMenuItemAdapter() : AdaptorFactory<AbstractPopupMenuItem, AbstractPopupMenuItemAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : AbstractPopupMenuItem, ScriptAdaptorInstance
    {
        private readonly ScriptObject? instance;
        private ForwardedMember
            mDispose = new("Dispose"),
            mTypeGet = new("get_type") { IsOwn = true },
            mColliderGet = new("get_collider") { IsOwn = true },
            mInteractiveGet = new("get_interactive") { IsOwn = true },
            mInteractiveSet = new("set_interactive") { IsOwn = true },
            mDataGet = new("get_data") { IsOwn = true },
            mDataSet = new("set_data"),
            mOnShow = new("OnShow"),
            mOnHide = new("OnHide"),
            mOnFinishShow = new("OnFinishShow");

        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        /// <summary>
        /// Falls back to 0 and not to base.type, unlike the properties below.
        /// </summary>
        public override int type => mTypeGet.Ask(instance, out int type) ? type : 0;
        /// <summary>
        /// A null collider given by the script is returned as null; base.collider is read just when
        /// Ask returns false.
        /// </summary>
        public override Collider? collider => mColliderGet.Ask(instance, out Collider? collider) ? collider : base.collider;

        public override bool interactive
        {
            get => mInteractiveGet.Ask(instance, out bool isInteractive) ? isInteractive : base.interactive;
            set { if (!mInteractiveSet.Call(instance, value)) base.interactive = value; }
        }

        public override IPopupMenuItemData? data
        {
            get => mDataGet.Ask(instance, out IPopupMenuItemData? data) ? data : base.data;
            // Data the script accepts is not stored in base.data. A script that takes the setter
            // but not the getter would leave reads returning the older base value.
            set { if (!mDataSet.Call(instance, value)) base.data = value; }
        }

        public override void Dispose()
        {
            // When the script handles disposal, the native disposal is not run from here.
            if (!mDispose.Call(instance)) base.Dispose();
        }

        public override void OnShow()
        {
            if (!mOnShow.Call(instance)) base.OnShow();
        }

        public override void OnHide()
        {
            if (!mOnHide.Call(instance)) base.OnHide();
        }

        public override void OnFinishShow() => mOnFinishShow.Call(instance);
    }
}
