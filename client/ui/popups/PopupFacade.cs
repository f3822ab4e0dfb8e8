/*
 * Forwards every popup call unchanged to the implementation given to the constructor.
 * SetPopupImplement wraps an implementation and publishes the wrapper as the shared instance, and
 * ResetStatic drops it, so callers have to expect null before the one and after the other. The
 * class keeps no popup state, which means that a change of behaviour belongs in the
 * implementation.
 */
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>The client's access to the popups.</summary>
public class PopupFacade(IPopupFacade impl) : IPopupFacade
{
    private static PopupFacade? _instance;

    private readonly IPopupFacade _impl = impl;

    /// <summary>Null until the scripts have set an implementation.</summary>
    public static PopupFacade? instance => _instance;

    /// <summary>
    /// A later call replaces the shared wrapper. Code that has kept the earlier one goes on calling
    /// the earlier implementation, because _impl is fixed at construction.
    /// </summary>
    public static void SetPopupImplement(IPopupFacade impl) => _instance = new PopupFacade(impl);
    public static void ResetStatic() => _instance = null;

    public bool HasPopup(IPopupView view, bool includeHiding) => _impl.HasPopup(view, includeHiding);
    public bool HasAnyPopup() => _impl.HasAnyPopup();
    public int GetPopupCount() => _impl.GetPopupCount();
    public bool IsHiding(IPopupView? view) => _impl.IsHiding(view);
    public void ForceRemoveHidingPanel(IPopupView view, bool withExitNotify) => _impl.ForceRemoveHidingPanel(view, withExitNotify);
    public void AddPopup(IPopupView view, uint popupMode, PopupQueueMode queueMode, Dictionary<uint, object?>? paramDic) =>
        _impl.AddPopup(view, popupMode, queueMode, paramDic);
    public void RemovePopup(IPopupView? view, bool removeNow) => _impl.RemovePopup(view, removeNow);
    public void RemoveAllPopup() => _impl.RemoveAllPopup();
    public void Clear() => _impl.Clear();
    public bool IsTopView(IPopupView? view) => _impl.IsTopView(view);
    public IPopupView? GetTopView() => _impl.GetTopView();
    public bool CloseTopView(IPopupView? except) => _impl.CloseTopView(except);
    public void RefreshPopupAction(IPopupView view, uint popupMode, object? actionParam) => _impl.RefreshPopupAction(view, popupMode, actionParam);
    public void SetViewAsTop(IPopupView? view) => _impl.SetViewAsTop(view);
}
