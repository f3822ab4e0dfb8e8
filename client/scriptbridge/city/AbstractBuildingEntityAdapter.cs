/*
 * Lets a script class act as a native AbstractBuildingEntity. The factory wraps a script object in
 * an Adapter, whose overrides offer the call to the script through a static binding and run the
 * native body when the binding returns false. That happens when the script class does not override
 * the member, when no script object is bound, when the script domain is over, or while the
 * script's own version of that member is already running. The last case is what lets a script
 * method call its base method without looping.
 */
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using ZAD.Framework.Map;
using ZAD.Game.Map.City;

namespace Cinderhold;

/// <summary>Adaptor for script buildings that lack the hop and the level marker of the ordinary building.</summary>
public class AbstractBuildingEntityAdapter()
    : AdaptorFactory<AbstractBuildingEntity, AbstractBuildingEntityAdapter.Adapter>(script => new Adapter(script))
{
    /// <summary>
    /// To forward another virtual member, add a binding and an override that pass the same
    /// arguments to the script and to the base. An override in the script replaces the native body,
    /// which then runs only if the script calls its base method.
    /// </summary>
    public class Adapter : AbstractBuildingEntity, ScriptAdaptorInstance
    {
        /// <summary>
        /// Getter and setter have separate bindings, so a script may override just one of them, and
        /// a script setter that reads the property still reaches the script's getter.
        /// </summary>
        private static readonly ScriptMemberBinding mPositionGet = Bind("get_position");
        private static readonly ScriptMemberBinding mPositionSet = Bind("set_position");
        private static readonly ScriptMemberBinding mAssetStyleGet = Bind("get_assetStyle");
        private static readonly ScriptMemberBinding mAssetStyleSet = Bind("set_assetStyle");
        private static readonly ScriptMemberBinding mCityXGet = Bind("get_cityX");
        private static readonly ScriptMemberBinding mCityYGet = Bind("get_cityY");
        private static readonly ScriptMemberBinding mGridPosGet = Bind("get_gridPos");
        private static readonly ScriptMemberBinding mGridPosSet = Bind("set_gridPos");
        private static readonly ScriptMemberBinding mOnCameraVisible = Bind("OnCameraVisible");
        private static readonly ScriptMemberBinding mOnReinitialize = Bind("OnReinitialize");
        private static readonly ScriptMemberBinding mOnRecycle = Bind("OnRecycle");
        private static readonly ScriptMemberBinding mOnUpdateCameraDistance = Bind("OnUpdateCameraDistance");
        private static readonly ScriptMemberBinding mOnUpdateLod = Bind("OnUpdateLod");
        private static readonly ScriptMemberBinding mOnUpdate = Bind("OnUpdate");
        private static readonly ScriptMemberBinding mPlayAnim = Bind("PlayAnim");
        private static readonly ScriptMemberBinding mGetComponent = Bind("GetComponent");
        private static readonly ScriptMemberBinding mRefreshAllComponent = Bind("RefreshAllComponent");
        private static readonly ScriptMemberBinding mRefreshComponent = Bind("RefreshComponent");
        private static readonly ScriptMemberBinding mRecycleComponent = Bind("RecycleComponent");
        private static readonly ScriptMemberBinding mRecycleAllComponent = Bind("RecycleAllComponent");
        private static readonly ScriptMemberBinding mUpdateOnLodChange = Bind("UpdateOnLodChange");
        private static readonly ScriptMemberBinding mAddComponent = Bind("AddComponent");
        private static readonly ScriptMemberBinding mOnLandFieldChanged = Bind("OnLandFieldChanged");
        /// <summary>
        /// Open to nested calls, because its override has no native body to fall back on: an update
        /// of a second building, made while the script handles the first, would otherwise be
        /// dropped.
        /// </summary>
        private static readonly ScriptMemberBinding mOnLandVoUpdate = Bind("OnLandVoUpdate", isOpen: true);
        private static readonly ScriptMemberBinding mRefreshLandAsset = Bind("RefreshLandAsset");
        private static readonly ScriptMemberBinding mOnSelect = Bind("OnSelect");
        private static readonly ScriptMemberBinding mOnDeSelect = Bind("OnDeSelect");
        private static readonly ScriptMemberBinding mDoOnMoveStart = Bind("DoOnMoveStart");
        private static readonly ScriptMemberBinding mDoOnMoving = Bind("DoOnMoving");
        private static readonly ScriptMemberBinding mDoOnMoveConfirm = Bind("DoOnMoveConfirm");
        private static readonly ScriptMemberBinding mDoOnMoveCancel = Bind("DoOnMoveCancel");
        private static readonly ScriptMemberBinding mValidatePosition = Bind("ValidatePosition");
        /// <summary>
        /// The name must repeat the spelling of the native method exactly, as the binding finds it
        /// by reflection.
        /// </summary>
        private static readonly ScriptMemberBinding mRefreshComonentsOnEnterCity = Bind("RefreshComonentsOnEnterCity");
        private static readonly ScriptMemberBinding mResetSelect = Bind("ResetSelect");
        private static readonly ScriptMemberBinding mDispose = Bind("Dispose");

        private readonly ScriptObject? instance;
        /// <summary>
        /// Belongs to one adapter, unlike the flags inside the static bindings, so a building can
        /// print another one in its ToString and still get that script's text.
        /// </summary>
        private bool isInvokingToString;

        /// <summary>
        /// The field is set after the base constructor has run, so virtual members called by that
        /// constructor see a null instance and use their native bodies.
        /// </summary>
        public Adapter(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        public override Vector3 position
        {
            // Ask leaves the out value uninitialized when it returns false, so the value may be
            // read only in the true branch.
            get => mPositionGet.Ask(instance, out Vector3 value) ? value : base.position;
            set { if (!mPositionSet.Call(instance, value)) base.position = value; }
        }

        public override byte assetStyle
        {
            get => mAssetStyleGet.Ask(instance, out byte value) ? value : base.assetStyle;
            set { if (!mAssetStyleSet.Call(instance, value)) base.assetStyle = value; }
        }

        public override int cityX => mCityXGet.Ask(instance, out int value) ? value : base.cityX;

        public override int cityY => mCityYGet.Ask(instance, out int value) ? value : base.cityY;

        public override Vector2Int gridPos
        {
            get => mGridPosGet.Ask(instance, out Vector2Int value) ? value : base.gridPos;
            set { if (!mGridPosSet.Call(instance, value)) base.gridPos = value; }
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
            if (!mOnRecycle.Call(instance)) base.OnRecycle();
        }

        public override void OnUpdateCameraDistance(float distance, int lod)
        {
            if (!mOnUpdateCameraDistance.Call(instance, distance, lod)) base.OnUpdateCameraDistance(distance, lod);
        }

        public override void OnUpdateLod(int lastLod, int lod)
        {
            if (!mOnUpdateLod.Call(instance, lastLod, lod)) base.OnUpdateLod(lastLod, lod);
        }

        public override void OnUpdate()
        {
            // The binding remembers the lookup for each script class, including a negative one, so
            // later calls for a class without this override skip the search and go on to the
            // native body.
            if (!mOnUpdate.Call(instance)) base.OnUpdate();
        }

        public override void PlayAnim(int animId)
        {
            if (!mPlayAnim.Call(instance, animId)) base.PlayAnim(animId);
        }

        /// <summary>
        /// A null from the script counts as its answer and is returned; the native lookup runs only
        /// when the script was not asked.
        /// </summary>
        public override IMapEntityComponent? GetComponent(byte type) =>
            mGetComponent.Ask(instance, type, out IMapEntityComponent? result) ? result : base.GetComponent(type);

        public override void RefreshAllComponent()
        {
            // The running flag belongs to a single member, so a script's RefreshAllComponent that
            // calls RefreshComponent still reaches the script's version of the latter.
            if (!mRefreshAllComponent.Call(instance)) base.RefreshAllComponent();
        }

        public override void RefreshComponent(byte type, object? customData)
        {
            if (!mRefreshComponent.Call(instance, type, customData)) base.RefreshComponent(type, customData);
        }

        public override void RecycleComponent(byte type, bool remove)
        {
            if (!mRecycleComponent.Call(instance, type, remove)) base.RecycleComponent(type, remove);
        }

        public override void RecycleAllComponent(bool remove)
        {
            if (!mRecycleAllComponent.Call(instance, remove)) base.RecycleAllComponent(remove);
        }

        public override void UpdateOnLodChange(int lastLod, int newLod)
        {
            if (!mUpdateOnLodChange.Call(instance, lastLod, newLod)) base.UpdateOnLodChange(lastLod, newLod);
        }

        public override void AddComponent(LodEntity lodEntity, MapLandVO landVO)
        {
            if (!mAddComponent.Call(instance, lodEntity, landVO)) base.AddComponent(lodEntity, landVO);
        }

        public override void OnLandFieldChanged(string field)
        {
            if (!mOnLandFieldChanged.Call(instance, field)) base.OnLandFieldChanged(field);
        }

        /// <summary>
        /// The result of the call is ignored: without a script method to run, the update has no
        /// effect here.
        /// </summary>
        public override void OnLandVoUpdate(MapLandVO landVo) => mOnLandVoUpdate.Call(instance, landVo);

        public override void RefreshLandAsset()
        {
            if (!mRefreshLandAsset.Call(instance)) base.RefreshLandAsset();
        }

        /// <summary>
        /// Example: building A's script overrides OnSelect and calls its base. The first call marks
        /// mOnSelect as running and enters the script; the base call returns here, gets false and
        /// runs the native body; then the mark is cleared. If A's script selects building B
        /// meanwhile, B also runs only its native body, since the mark is shared.
        /// </summary>
        public override void OnSelect()
        {
            if (!mOnSelect.Call(instance)) base.OnSelect();
        }

        public override void OnDeSelect()
        {
            if (!mOnDeSelect.Call(instance)) base.OnDeSelect();
        }

        /// <summary>
        /// The four move steps are forwarded independently: a script that overrides only
        /// DoOnMoveConfirm keeps the native start, moving and cancel.
        /// </summary>
        public override void DoOnMoveStart()
        {
            if (!mDoOnMoveStart.Call(instance)) base.DoOnMoveStart();
        }

        public override void DoOnMoving()
        {
            if (!mDoOnMoving.Call(instance)) base.DoOnMoving();
        }

        public override void DoOnMoveConfirm()
        {
            if (!mDoOnMoveConfirm.Call(instance)) base.DoOnMoveConfirm();
        }

        public override void DoOnMoveCancel()
        {
            if (!mDoOnMoveCancel.Call(instance)) base.DoOnMoveCancel();
        }

        public override void ValidatePosition()
        {
            // An exception from the script passes through to the caller, so the native body does
            // not run after it; the binding still clears its mark, and the next call is forwarded
            // again.
            if (!mValidatePosition.Call(instance)) base.ValidatePosition();
        }

        public override void RefreshComonentsOnEnterCity()
        {
            if (!mRefreshComonentsOnEnterCity.Call(instance)) base.RefreshComonentsOnEnterCity();
        }

        public override void ResetSelect()
        {
            if (!mResetSelect.Call(instance)) base.ResetSelect();
        }

        /// <summary>
        /// Once the script domain is over, the script is no longer called and the native Dispose
        /// runs directly. Before that, a script override must call its base for the native part to
        /// happen.
        /// </summary>
        public override void Dispose()
        {
            if (!mDispose.Call(instance)) base.Dispose();
        }

        /// <summary>
        /// Needs a bound script object. The flag is passed by reference so that a nested call, made
        /// when the script's ToString calls its base, sees it set and returns the class name
        /// instead of recursing.
        /// </summary>
        public override string? ToString() => ScriptText.Of(instance!, ref isInvokingToString);

        /// <summary>
        /// Throws if the native type has no public method of this name or has several overloads of
        /// it. The bindings are static, so one wrong name makes the type initializer of Adapter
        /// fail, and with it every binding. Property accessors are looked up as methods, hence the
        /// get_ and set_ names.
        /// </summary>
        private static ScriptMemberBinding Bind(string name, bool isOpen = false) => new(typeof(AbstractBuildingEntity), name, isOpen);
    }
}
