using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// An action that runs when a popup opens or closes. It applies to popups whose mode has a bit in common with the action's mode.
/// </summary>
public class BasePopupAction
{
    /// <summary>Called when the stack is cleared.</summary>
    public Action? OnClear;

    public BasePopupAction()
    {
    }

    public BasePopupAction(uint popupMode) => mode = popupMode;

    public uint mode { get; set; }

    /// <summary>The stack that runs this action.</summary>
    public IPopupFacade? popupManagerDelegate { get; set; }

    public virtual void ExecuteBeforeShow(Transform? popupRoot, IPopupView? view, PopupParam? popupParam)
    {
    }

    public virtual void ExecuteAfterShow(Transform? popupRoot, IPopupView? view, PopupParam? popupParam)
    {
    }

    public virtual void ExecuteBeforeHide(Transform? popupRoot, IPopupView? view, PopupParam? popupParam)
    {
    }

    public virtual void ExecuteAfterHide(Transform? popupRoot, IPopupView? view, PopupParam? popupParam)
    {
    }

    /// <summary>Called when the popup's parameter for this action or the order of popups has changed.</summary>
    public virtual void Refresh(IPopupView? view, PopupParam? popupParam)
    {
    }

    public void Clear() => OnClear?.Invoke();
}
