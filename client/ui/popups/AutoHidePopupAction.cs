/*
 * Starts a timer for a popup that has opened and keeps its handle in the popup's internal
 * parameters, where ExecuteAfterHide finds and cancels it.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Closes a popup a number of seconds after it has opened.</summary>
public class AutoHidePopupAction(uint popupMode) : BasePopupAction(popupMode)
{
    public override void ExecuteAfterShow(Transform? popupRoot, IPopupView? view, PopupParam? popupParam)
    {
        // The value must be a float: a boxed int or double does not match, and like 0 it starts no
        // timer.
        if (popupParam?.GetExternalParam(mode) is float seconds and > 0)
            popupParam.SetInternalParamMap(mode, Timers.Start(RemovePopup, view, seconds));
    }

    public override void ExecuteAfterHide(Transform? popupRoot, IPopupView? view, PopupParam? popupParam)
    {
        if (popupParam?.GetInternalParam(mode) is not TimerHandle timer) return;
        timer.Cancel();
        popupParam.SetInternalParamMap(mode, null);
    }

    public void RemovePopup(object? args) => popupManagerDelegate?.RemovePopup(args as IPopupView, false);
}
