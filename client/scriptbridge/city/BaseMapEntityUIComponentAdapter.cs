/*
 * Lets native code drive a script object through the type BaseMapEntityUIComponent. The factory
 * wraps the script object in an Adaptor, which keeps one ForwardedMember per script method or
 * property accessor. An override first offers the call to the script; Ask and Call return whether
 * the script took it. If it did not, most overrides run the base implementation, while the
 * visibility flags, view creation and context creation use false, null or nothing instead. Since
 * the choice is made call by call, a script can replace some members and leave the rest to base.
 */
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>Adaptor for script components that show a view above a map object.</summary>
public class BaseMapEntityUIComponentAdapter()
    : AdaptorFactory<BaseMapEntityUIComponent, BaseMapEntityUIComponentAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : BaseMapEntityUIComponent, ScriptAdaptorInstance
    {
        /// <summary>
        /// Set once by the constructor, so an adaptor stays bound to one script object, or to null
        /// if it was made without one.
        /// </summary>
        private readonly ScriptObject? instance;
        /// <summary>
        /// C# compiles a property into methods named get_ and set_ plus its name, so properties are
        /// forwarded under those names, with a separate member for reading and for writing.
        /// </summary>
        private ForwardedMember mTypeGet = new("get_type") { IsOwn = true };
        private ForwardedMember mTypeSet = new("set_type") { IsOwn = true };
        private ForwardedMember mCanShowGet = new("get_canShow") { IsOwn = true };
        private ForwardedMember mRefreshOnEntityAppearGet = new("get_refreshOnEntityAppear") { IsOwn = true };
        private ForwardedMember mDataGet = new("get_data") { IsOwn = true };
        private ForwardedMember mDataSet = new("set_data") { IsOwn = true };
        private ForwardedMember mInitializedGet = new("get_initialized") { IsOwn = true };
        private ForwardedMember mInitializedSet = new("set_initialized") { IsOwn = true };
        private ForwardedMember mUiFollowTargetGet = new("get_uiFollowTarget") { IsOwn = true };
        private ForwardedMember mUiFollowTargetSet = new("set_uiFollowTarget") { IsOwn = true };
        private ForwardedMember mUiViewGet = new("get_uiView") { IsOwn = true };
        private ForwardedMember mUiViewSet = new("set_uiView") { IsOwn = true };
        private ForwardedMember mOnCreateComponentContex = new("OnCreateComponentContex");
        private ForwardedMember mGetViewParent = new("GetViewParent");
        private ForwardedMember mRefreshView = new("RefreshView");
        private ForwardedMember mCreateView = new("CreateView");
        private ForwardedMember mOnAdd = new("OnAdd");
        private ForwardedMember mOnReinitialize = new("OnReinitialize");
        private ForwardedMember mOnRecycle = new("OnRecycle");
        private ForwardedMember mOnUpdateCameraDistance = new("OnUpdateCameraDistance");
        private ForwardedMember mOnAppear = new("OnAppear");
        private ForwardedMember mOnDisappear = new("OnDisappear");
        private ForwardedMember mAddGuide = new("AddGuide");
        private ForwardedMember mRemoveGuide = new("RemoveGuide");
        private ForwardedMember mBeforeViewDispose = new("BeforeViewDispose");

        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        /// <summary>
        /// Reading and writing fall back independently. If the script answers get_type with 3 but
        /// does not take set_type, then type = 5 goes to base.type while the next read still
        /// returns 3, so a script that replaces one accessor should normally replace the other too.
        /// </summary>
        public override byte type
        {
            get => mTypeGet.Ask(instance, out byte value) ? value : base.type;
            set { if (!mTypeSet.Call(instance, value)) base.type = value; }
        }

        /// <summary>
        /// Does not consult base: without an answer from the script the component counts as not to
        /// be shown.
        /// </summary>
        public override bool canShow => mCanShowGet.Ask(instance, out bool value) && value;

        public override bool refreshOnEntityAppear => mRefreshOnEntityAppearGet.Ask(instance, out bool value) && value;

        public override object? data
        {
            // The test is whether the script answered, not whether the value is null, so a null
            // from the script is returned as it is and base.data is not read.
            get => mDataGet.Ask(instance, out object? value) ? value : base.data;
            set { if (!mDataSet.Call(instance, value)) base.data = value; }
        }

        public override bool initialized
        {
            get => mInitializedGet.Ask(instance, out bool value) ? value : base.initialized;
            // Base is written only if the script did not take the value, so the base copy can
            // differ from what the script holds.
            set { if (!mInitializedSet.Call(instance, value)) base.initialized = value; }
        }

        public override Transform? uiFollowTarget
        {
            get => mUiFollowTargetGet.Ask(instance, out Transform? value) ? value : base.uiFollowTarget;
            set { if (!mUiFollowTargetSet.Call(instance, value)) base.uiFollowTarget = value; }
        }

        public override BaseScriptView? uiView
        {
            get => mUiViewGet.Ask(instance, out BaseScriptView? value) ? value : base.uiView;
            set { if (!mUiViewSet.Call(instance, value)) base.uiView = value; }
        }

        /// <summary>
        /// The result of Call is dropped and base is not run, so without a script method nothing
        /// happens here.
        /// </summary>
        public override void OnCreateComponentContex(object? data) => mOnCreateComponentContex.Call(instance, data);

        /// <summary>
        /// Null has two causes that the caller can't tell apart: the script returned null, or it
        /// did not answer.
        /// </summary>
        public override Transform? GetViewParent() => mGetViewParent.Ask(instance, out Transform? result) ? result : null;

        public override void RefreshView(object? viewData) => mRefreshView.Call(instance, viewData);

        /// <summary>
        /// The script receives the scene object and returns the view for it. No view is built here
        /// as a substitute, so callers must be ready for null.
        /// </summary>
        public override BaseScriptView? CreateView(SceneObject viewObject) =>
            mCreateView.Ask(instance, viewObject, out BaseScriptView? result) ? result : null;

        /// <summary>
        /// Either the script or base handles the call from here, not both. A script method that
        /// takes over also takes over the work of base.OnAdd. The overrides below that test Call
        /// follow the same rule.
        /// </summary>
        public override void OnAdd(LodEntity entity)
        {
            if (!mOnAdd.Call(instance, entity)) base.OnAdd(entity);
        }

        public override void OnReinitialize(LodEntity entity)
        {
            if (!mOnReinitialize.Call(instance, entity)) base.OnReinitialize(entity);
        }

        public override void OnRecycle(LodEntity entity)
        {
            if (!mOnRecycle.Call(instance, entity)) base.OnRecycle(entity);
        }

        /// <summary>
        /// The arguments go to the script and to base in the same order, entity, distance, lod;
        /// keep both lists in step when the signature changes.
        /// </summary>
        public override void OnUpdateCameraDistance(LodEntity entity, float distance, int lod)
        {
            if (!mOnUpdateCameraDistance.Call(instance, entity, distance, lod)) base.OnUpdateCameraDistance(entity, distance, lod);
        }

        public override void OnAppear()
        {
            if (!mOnAppear.Call(instance)) base.OnAppear();
        }

        public override void OnDisappear()
        {
            if (!mOnDisappear.Call(instance)) base.OnDisappear();
        }

        public override void AddGuide(Vector3 offset, int depth, string assetPath)
        {
            if (!mAddGuide.Call(instance, offset, depth, assetPath)) base.AddGuide(offset, depth, assetPath);
        }

        public override void RemoveGuide()
        {
            if (!mRemoveGuide.Call(instance)) base.RemoveGuide();
        }

        public override void BeforeViewDispose()
        {
            if (!mBeforeViewDispose.Call(instance)) base.BeforeViewDispose();
        }
    }
}
