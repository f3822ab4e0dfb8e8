using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that add the dark mask below a popup.</summary>
public class AddMaskPopupActionAdapter() : AdaptorFactory<AddMaskPopupAction, AddMaskPopupActionAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : AddMaskPopupAction, ScriptAdaptorInstance
    {
        private readonly ScriptObject? instance;
        private ForwardedMember
            mExecuteBeforeShow = new("ExecuteBeforeShow"),
            mExecuteAfterShow = new("ExecuteAfterShow"),
            mExecuteAfterHide = new("ExecuteAfterHide"),
            mRefresh = new("Refresh"),
            mZMaskIncrementGet = new("get_ZMaskIncrement") { IsOwn = true },
            mMaskPanelNameGet = new("get_maskPanelName") { IsOwn = true },
            mOnMaskFirstShow = new("OnMaskFirstShow"),
            mOnMaskFinalHide = new("OnMaskFinalHide");

        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        public override int ZMaskIncrement => mZMaskIncrementGet.Ask(instance, out int increment) ? increment : base.ZMaskIncrement;
        public override string maskPanelName => mMaskPanelNameGet.Ask(instance, out string name) ? name : base.maskPanelName;

        public override void ExecuteBeforeShow(Transform? popupRoot, IPopupView? view, PopupParam? popupParam)
        {
            if (!mExecuteBeforeShow.Call(instance, popupRoot, view, popupParam)) base.ExecuteBeforeShow(popupRoot, view, popupParam);
        }

        public override void ExecuteAfterShow(Transform? popupRoot, IPopupView? view, PopupParam? popupParam) =>
            mExecuteAfterShow.Call(instance, popupRoot, view, popupParam);

        public override void ExecuteAfterHide(Transform? popupRoot, IPopupView? view, PopupParam? popupParam)
        {
            if (!mExecuteAfterHide.Call(instance, popupRoot, view, popupParam)) base.ExecuteAfterHide(popupRoot, view, popupParam);
        }

        public override void Refresh(IPopupView? view, PopupParam? popupParam)
        {
            if (!mRefresh.Call(instance, view, popupParam)) base.Refresh(view, popupParam);
        }

        public override void OnMaskFirstShow() => mOnMaskFirstShow.Call(instance);
        public override void OnMaskFinalHide() => mOnMaskFinalHide.Call(instance);
    }
}
