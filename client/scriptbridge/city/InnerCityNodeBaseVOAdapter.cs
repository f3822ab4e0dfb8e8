/*
 * Lets script classes act as an InnerCityNodeBaseVO in native code. The factory wraps the script
 * object in an Adaptor, whose overrides offer each property access or method call to the script
 * and turn to base when it is not taken. Position and size can therefore live in the script, in
 * base, or partly in both, depending on which accessors the script answers.
 */
using Cinderhold.Interpreter;
using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>Adaptor for script objects that stand on the tiles of a city.</summary>
public class InnerCityNodeBaseVOAdapter()
    : AdaptorFactory<InnerCityNodeBaseVO, InnerCityNodeBaseVOAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : InnerCityNodeBaseVO, ScriptAdaptorInstance
    {
        private readonly ScriptObject? instance;
        /// <summary>
        /// Getters are marked IsOwn in this class and setters are not, so the two halves of a
        /// property are not configured alike.
        /// </summary>
        private ForwardedMember mXGet = new("get_x") { IsOwn = true };
        private ForwardedMember mXSet = new("set_x");
        private ForwardedMember mYGet = new("get_y") { IsOwn = true };
        private ForwardedMember mYSet = new("set_y");
        private ForwardedMember mGridSizeGet = new("get_gridSize") { IsOwn = true };
        private ForwardedMember mGridSizeSet = new("set_gridSize");
        private ForwardedMember mOnRecycle = new("OnRecycle");
        private ForwardedMember mGetDisplayData = new("GetDisplayData");
        private ForwardedMember mClearFieldChange = new("ClearFieldChange");
        private ForwardedMember mDoDispose = new("DoDispose");
        private ForwardedMember mRectifyCoorinateInfo = new("RectifyCoorinateInfo");
        private ForwardedMember mSetCityPosition = new("SetCityPosition");
        private ForwardedMember mOnUpdateDisplayData = new("OnUpdateDisplayData");
        private ForwardedMember mUpdateQuadTreePosition = new("UpdateQuadTreePosition");
        private ForwardedMember mUpdateQuadTreePosAndDisplayData = new("UpdateQuadTreePosAndDisplayData");

        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        /// <summary>
        /// If the script answers neither accessor, this behaves like base.x. If it takes only
        /// set_x, a write of 7 goes to the script and base.x keeps its old value, which is what the
        /// next read returns.
        /// </summary>
        public override int x
        {
            get => mXGet.Ask(instance, out int value) ? value : base.x;
            set { if (!mXSet.Call(instance, value)) base.x = value; }
        }

        public override int y
        {
            get => mYGet.Ask(instance, out int value) ? value : base.y;
            set { if (!mYSet.Call(instance, value)) base.y = value; }
        }

        /// <summary>
        /// A script answer of 0 is used as it is; only a missing answer leads to base.gridSize.
        /// </summary>
        public override int gridSize
        {
            get => mGridSizeGet.Ask(instance, out int value) ? value : base.gridSize;
            set { if (!mGridSizeSet.Call(instance, value)) base.gridSize = value; }
        }

        /// <summary>
        /// A script that takes this call also suppresses base.OnRecycle, so any clean-up done there
        /// becomes the script's task.
        /// </summary>
        public override void OnRecycle()
        {
            if (!mOnRecycle.Call(instance)) base.OnRecycle();
        }

        /// <summary>
        /// The queue may be null and is passed on unchecked, so a script method must expect null
        /// too.
        /// </summary>
        public override void GetDisplayData(VisibleQueue? queue)
        {
            if (!mGetDisplayData.Call(instance, queue)) base.GetDisplayData(queue);
        }

        public override void ClearFieldChange()
        {
            if (!mClearFieldChange.Call(instance)) base.ClearFieldChange();
        }

        public override void DoDispose()
        {
            if (!mDoDispose.Call(instance)) base.DoDispose();
        }

        public override void RectifyCoorinateInfo()
        {
            if (!mRectifyCoorinateInfo.Call(instance)) base.RectifyCoorinateInfo();
        }

        /// <summary>
        /// Sets nothing on the adaptor itself. When the script takes the call, base does not see
        /// the new coordinates, so x and y show them only if the script's getters or its own writes
        /// provide them.
        /// </summary>
        public override void SetCityPosition(int cityX, int cityY)
        {
            if (!mSetCityPosition.Call(instance, cityX, cityY)) base.SetCityPosition(cityX, cityY);
        }

        public override void OnUpdateDisplayData()
        {
            if (!mOnUpdateDisplayData.Call(instance)) base.OnUpdateDisplayData();
        }

        public override void UpdateQuadTreePosition()
        {
            if (!mUpdateQuadTreePosition.Call(instance)) base.UpdateQuadTreePosition();
        }

        /// <summary>
        /// Forwarded as one call under its own name; this override does not call
        /// UpdateQuadTreePosition or OnUpdateDisplayData, so replacing those in a script does not
        /// replace this one.
        /// </summary>
        public override void UpdateQuadTreePosAndDisplayData()
        {
            if (!mUpdateQuadTreePosAndDisplayData.Call(instance)) base.UpdateQuadTreePosAndDisplayData();
        }
    }
}
