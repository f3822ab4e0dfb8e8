/*
 * Lets a script class act as an EntityComponentView for native code. The factory wraps the script
 * object in an Adaptor, and native calls to the view's virtual methods arrive at its overrides.
 * These offer the call to the script method of the same name and run the base method only when the
 * script did not take it. The adaptor keeps no view state of its own beyond the script object and
 * the forwarding members.
 */
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>Adaptor for script views of the components of a city object.</summary>
public class EntityComponentViewAdapter()
    : AdaptorFactory<EntityComponentView, EntityComponentViewAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : EntityComponentView, ScriptAdaptorInstance
    {
        private readonly ScriptObject? instance;
        /// <summary>
        /// Members are bound by name as text, so renaming a method in the script without changing
        /// the string here is not noticed by the C# compiler.
        /// </summary>
        private ForwardedMember mReplace = new("Replace");
        private ForwardedMember mAfterBindSkin = new("AfterBindSkin");
        private ForwardedMember mGetViewRoot = new("GetViewRoot");
        private ForwardedMember mOnDataChange = new("OnDataChange");
        private ForwardedMember mResetFollowTarget = new("ResetFollowTarget");
        private ForwardedMember mRefresh = new("Refresh");
        private ForwardedMember mOnLoadComplete = new("OnLoadComplete");
        private ForwardedMember mOnAppear = new("OnAppear");
        private ForwardedMember mOnUpdateCameraDistance = new("OnUpdateCameraDistance");
        private ForwardedMember mOnDisappear = new("OnDisappear");
        private ForwardedMember mAddGuide = new("AddGuide");
        private ForwardedMember mRemoveGuide = new("RemoveGuide");
        private ForwardedMember mBeforeViewDispose = new("BeforeViewDispose");

        /// <summary>
        /// The factory passes the script object in; the field is readonly, so it can't be exchanged
        /// later.
        /// </summary>
        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        /// <summary>
        /// A script method that takes the call replaces base.Replace completely for this call, as
        /// base runs only when Call returns false.
        /// </summary>
        public override void Replace(SceneObject viewObj)
        {
            if (!mReplace.Call(instance, viewObj)) base.Replace(viewObj);
        }

        public override void AfterBindSkin()
        {
            if (!mAfterBindSkin.Call(instance)) base.AfterBindSkin();
        }

        /// <summary>
        /// A script that answers null makes the result null; base.GetViewRoot is asked only when
        /// the script gave no answer at all.
        /// </summary>
        public override Transform? GetViewRoot() => mGetViewRoot.Ask(instance, out Transform? result) ? result : base.GetViewRoot();

        public override void OnDataChange()
        {
            if (!mOnDataChange.Call(instance)) base.OnDataChange();
        }

        public override void ResetFollowTarget()
        {
            if (!mResetFollowTarget.Call(instance)) base.ResetFollowTarget();
        }

        public override void Refresh()
        {
            if (!mRefresh.Call(instance)) base.Refresh();
        }

        public override void OnLoadComplete()
        {
            if (!mOnLoadComplete.Call(instance)) base.OnLoadComplete();
        }

        public override void OnAppear()
        {
            if (!mOnAppear.Call(instance)) base.OnAppear();
        }

        /// <summary>
        /// Entity, distance and lod reach whichever side handles the call unchanged; nothing is
        /// filtered or rounded here.
        /// </summary>
        public override void OnUpdateCameraDistance(LodEntity entity, float distance, int lod)
        {
            if (!mOnUpdateCameraDistance.Call(instance, entity, distance, lod)) base.OnUpdateCameraDistance(entity, distance, lod);
        }

        public override void OnDisappear()
        {
            if (!mOnDisappear.Call(instance)) base.OnDisappear();
        }

        /// <summary>
        /// AddGuide and RemoveGuide are forwarded separately. A script that takes over only one of
        /// them leaves the other to base, so the two must agree on who holds the guide.
        /// </summary>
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
