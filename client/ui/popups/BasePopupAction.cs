using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Something that happens around the showing and hiding of all popups whose mode shares a bit with its own.</summary>
public class BasePopupAction
{
    /// <summary>Called when the stack is cleared.</summary>
    public Action? OnClear;

    public BasePopupAction()
    {
    }

    public BasePopupAction(uint popupMode) => mode = popupMode;

    public uint mode { get; set; }

    /// <summary>The stack that it works for.</summary>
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

    /// <summary>What the popup told this action has changed, or its place in the order.</summary>
    public virtual void Refresh(IPopupView? view, PopupParam? popupParam)
    {
    }

    public void Clear() => OnClear?.Invoke();
}
