/*
 * Lets a script object act as a map entity, with the inherited MapEntity filling in for whatever
 * the script does not take. Each override first tries its forwarded member with the same
 * arguments. A successful call replaces the native version, because the base method is then not
 * run from here. The position and the component methods follow the same rule, so state may live in
 * the script, in the base class, or partly in both.
 */
using System.Numerics;
using Cinderhold.Interpreter;
using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>Adaptor for script entities on the map. OnUpdateLod is not forwarded to the script.</summary>
public class MapEntityAdapter() : AdaptorFactory<MapEntity, MapEntityAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : MapEntity, ScriptAdaptorInstance
    {
        private ForwardedMember
            mpositionGet = new("get_position") { IsOwn = true },
            mpositionSet = new("set_position") { IsOwn = true },
            mOnCameraVisible = new("OnCameraVisible"),
            mOnReinitialize = new("OnReinitialize"),
            mOnRecycle = new("OnRecycle"),
            mOnUpdateCameraDistance = new("OnUpdateCameraDistance"),
            mOnUpdate = new("OnUpdate"),
            mPlayAnim = new("PlayAnim"),
            mGetComponent = new("GetComponent"),
            mRefreshAllComponent = new("RefreshAllComponent"),
            mRefreshComponent = new("RefreshComponent"),
            mRecycleComponent = new("RecycleComponent"),
            mRecycleAllComponent = new("RecycleAllComponent");

        public ScriptObject? ScriptObject => instance;

        public override Vector3 position
        {
            // The script's value is returned as it is, without copying it to base.position. Native
            // code that reads the base value directly would not see it.
            get => mpositionGet.Ask(instance, out Vector3 value) ? value : base.position;
            set
            {
                // A position the script accepts is not stored in the base class. A script that
                // overrides the setter therefore needs a matching getter, or reads fall back to
                // the older base.position.
                if (!mpositionSet.Call(instance, value)) base.position = value;
            }
        }

        public override void OnCameraVisible(bool visible)
        {
            if (!mOnCameraVisible.Call(instance, visible)) base.OnCameraVisible(visible);
        }

        public override void OnReinitialize(MapDisplayData display)
        {
            if (!mOnReinitialize.Call(instance, display)) base.OnReinitialize(display);
        }

        public override void OnRecycle()
        {
            // A script that handles recycling takes over the whole step: the native cleanup in
            // base.OnRecycle is skipped by this method.
            if (!mOnRecycle.Call(instance)) base.OnRecycle();
        }

        public override void OnUpdateCameraDistance(float distance, int lod)
        {
            if (!mOnUpdateCameraDistance.Call(instance, distance, lod)) base.OnUpdateCameraDistance(distance, lod);
        }

        public override void OnUpdate()
        {
            if (!mOnUpdate.Call(instance)) base.OnUpdate();
        }

        public override void PlayAnim(int animId)
        {
            if (!mPlayAnim.Call(instance, animId)) base.PlayAnim(animId);
        }

        /// <summary>
        /// A null from the script counts as an answer when Ask returns true. It is returned as
        /// null, and the base class is not searched for a component of that type.
        /// </summary>
        public override IMapEntityComponent? GetComponent(byte type) =>
            mGetComponent.Ask(instance, type, out IMapEntityComponent? result) ? result : base.GetComponent(type);

        public override void RefreshAllComponent()
        {
            if (!mRefreshAllComponent.Call(instance)) base.RefreshAllComponent();
        }

        public override void RefreshComponent(byte type, object? customData)
        {
            if (!mRefreshComponent.Call(instance, type, customData)) base.RefreshComponent(type, customData);
        }

        public override void RecycleComponent(byte type, bool remove)
        {
            // Handled per call, so a script that takes RefreshComponent but not this one leaves
            // the recycling to the base class, which then has to know the component.
            if (!mRecycleComponent.Call(instance, type, remove)) base.RecycleComponent(type, remove);
        }

        public override void RecycleAllComponent(bool remove)
        {
            if (!mRecycleAllComponent.Call(instance, remove)) base.RecycleAllComponent(remove);
        }
    }
}
