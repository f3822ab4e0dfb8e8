using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Opens and closes popups, and provides information about the open ones.</summary>
public interface IPopupFacade
{
    /// <summary>True for a popup that is open or in the queue; one that is closing counts with <paramref name="includeHiding"/>.</summary>
    bool HasPopup(IPopupView view, bool includeHiding);
    bool HasAnyPopup();
    int GetPopupCount();
    bool IsHiding(IPopupView? view);

    /// <summary>Removes a popup that is closing, without waiting for its transition.</summary>
    void ForceRemoveHidingPanel(IPopupView view, bool withExitNotify);

    /// <param name="popupMode">The bits that select the popup's actions and transitions.</param>
    /// <param name="paramDic">The parameters of those actions, by the action's mode.</param>
    void AddPopup(IPopupView view, uint popupMode, PopupQueueMode queueMode, Dictionary<uint, object?>? paramDic);
    void RemovePopup(IPopupView? view, bool removeNow);
    void RemoveAllPopup();

    /// <summary>Removes and disposes of all popups, and clears the actions.</summary>
    void Clear();
    bool IsTopView(IPopupView? view);
    IPopupView? GetTopView();

    /// <summary>Acts like a click on the mask of the topmost popup that is neither opening nor closing. False if there is none.</summary>
    bool CloseTopView(IPopupView? except);
    void RefreshPopupAction(IPopupView view, uint popupMode, object? actionParam);
    void SetViewAsTop(IPopupView? view);
}
