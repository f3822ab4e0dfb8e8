using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script actions that run when a popup is shown or hidden.</summary>
public class BasePopupActionAdapter() : AdaptorFactory<BasePopupAction, BasePopupActionAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : BasePopupAction, ScriptAdaptorInstance
    {
        private readonly ScriptObject? instance;
        private ForwardedMember
            mExecuteBeforeShow = new("ExecuteBeforeShow"),
            mExecuteAfterShow = new("ExecuteAfterShow"),
            mExecuteBeforeHide = new("ExecuteBeforeHide"),
            mExecuteAfterHide = new("ExecuteAfterHide"),
            mRefresh = new("Refresh");

        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        public override void ExecuteBeforeShow(Transform? popupRoot, IPopupView? view, PopupParam? popupParam) =>
            mExecuteBeforeShow.Call(instance, popupRoot, view, popupParam);
        public override void ExecuteAfterShow(Transform? popupRoot, IPopupView? view, PopupParam? popupParam) =>
            mExecuteAfterShow.Call(instance, popupRoot, view, popupParam);
        public override void ExecuteBeforeHide(Transform? popupRoot, IPopupView? view, PopupParam? popupParam) =>
            mExecuteBeforeHide.Call(instance, popupRoot, view, popupParam);
        public override void ExecuteAfterHide(Transform? popupRoot, IPopupView? view, PopupParam? popupParam) =>
            mExecuteAfterHide.Call(instance, popupRoot, view, popupParam);
        public override void Refresh(IPopupView? view, PopupParam? popupParam) => mRefresh.Call(instance, view, popupParam);
    }
}
