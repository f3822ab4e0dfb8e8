using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Opens and closes popups, and knows which are there.</summary>
public interface IPopupFacade
{
    /// <summary>Also one that waits for its turn. One that is on its way out counts only if hiding ones are included.</summary>
    bool HasPopup(IPopupView view, bool includeHiding);
    bool HasAnyPopup();
    int GetPopupCount();
    bool IsHiding(IPopupView? view);

    /// <summary>Takes a popup that is on its way out away at once.</summary>
    void ForceRemoveHidingPanel(IPopupView view, bool withExitNotify);

    /// <param name="popupMode">Which actions and transitions it takes part in.</param>
    /// <param name="paramDic">What those actions are told, by their mode.</param>
    void AddPopup(IPopupView view, uint popupMode, PopupQueueMode queueMode, Dictionary<uint, object?>? paramDic);
    void RemovePopup(IPopupView? view, bool removeNow);
    void RemoveAllPopup();

    /// <summary>Removes all popups, and disposes of them and of what the actions hold.</summary>
    void Clear();
    bool IsTopView(IPopupView? view);
    IPopupView? GetTopView();

    /// <summary>Closes the topmost popup that stands still, as a click beside it would. False when there is none.</summary>
    bool CloseTopView(IPopupView? except);
    void RefreshPopupAction(IPopupView view, uint popupMode, object? actionParam);
    void SetViewAsTop(IPopupView? view);
}
