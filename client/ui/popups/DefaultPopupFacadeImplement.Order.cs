using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

// The order of the popups and queries about it.
public partial class DefaultPopupFacadeImplement
{
    private const int TopIncrement = 150;

    private static List<PopupParam> _cachedSortList = new(10);

    public static void ResetStatic() => _cachedSortList.Clear();

    public bool HasPopup(IPopupView view, bool includeHiding) =>
        _paramDic.ContainsKey(view.popupId) && (includeHiding || view.popupAnimation is not { isPlayingReverse: true });

    public bool HasAnyPopup() => _paramDic.Count > 0;
    public int GetPopupCount() => _paramDic.Count;

    public bool IsHiding(IPopupView? view) =>
        view != null && view.gameObject != null && _paramDic.TryGetValue(view.popupId, out var record) && record.isHiding;

    public bool IsTopView(IPopupView? view) => view != null && ReferenceEquals(Topmost(settledOnly: true)?.popupView, view);
    public IPopupView? GetTopView() => Topmost(settledOnly: false)?.popupView;

    public bool CloseTopView(IPopupView? except)
    {
        if (Topmost(settledOnly: true, except)?.popupView is not { } view) return false;
        if (view.onMaskClick != null) view.onMaskClick();
        else RemovePopup(view, false);
        return true;
    }

    public void SetViewAsTop(IPopupView? view)
    {
        if (view == null || !_paramDic.TryGetValue(view.popupId, out var record) || IsWaiting(record)) return;
        if (GetTopView() is not { } top || top.popupId == view.popupId) return;
        _popupDepth += TopIncrement;
        _popupZ += PopupConfig.Z_INCREAMENT;
        int delta = _popupDepth - view.mainPanel!.depth;
        if (delta < 1) return;
        (record.popDepth, record.popZ) = (_popupDepth, _popupZ);
        SetPanelDepths(view, delta);
        ExecuteAction(view, Phase.Refresh, record, record.popupMode);
    }

    public void LogPanelInfo(string operation, IPopupView? view, string first, string second) =>
        Log.Info($"{operation} called, at panel: {view?.mainPanel?.Name},  {first}, {second}");

    private static void SetPanelDepths(IPopupView view, int delta)
    {
        foreach (var panel in view.panels) panel.depth += delta;
    }

    private PopupParam? Topmost(bool settledOnly, IPopupView? except = null)
    {
        PopupParam? top = null;
        foreach (var record in _paramDic.Values)
        {
            if (record.popupView == null || record.isHiding || settledOnly && !IsSettled(record)) continue;
            if (except != null && ReferenceEquals(record.popupView, except)) continue;
            if (top == null || record.popDepth > top.popDepth) top = record;
        }
        return top;
    }

    /// <summary>True for a popup that has opened and is not closing yet.</summary>
    private bool IsSettled(PopupParam record)
    {
        if (IsWaiting(record)) return false;
        return IsAnimated(record.popupView!, record)
            ? record.popupView!.popupAnimation is { isPlaying: false, isPlayingReverse: false }
            : record.delayOpenHandle == null && record.delayCloseHandle == null;
    }

    /// <summary>True for a popup in the queue. It gets its depth when it opens.</summary>
    private static bool IsWaiting(PopupParam record) => record.popDepth == 0;

    /// <summary>Resets the depth of the next popup, so that it opens directly above the highest remaining one.</summary>
    private void ResetPopupDepth()
    {
        _cachedSortList.Clear();
        _popupDepth = PopupConfig.INITIALIZE_POPUP_DEPTH;
        foreach (var record in _paramDic.Values)
        {
            if (record.popupView is not { } view || view.mainPanel == null) continue;
            if (record.popDepth > _popupDepth) _popupDepth = record.popDepth;
            int at = _cachedSortList.Count;
            while (at > 0 && _cachedSortList[at - 1].popZ < record.popZ) at--;
            _cachedSortList.Insert(at, record);
        }
        _popupZ = PopupConfig.INITIALIZE_POPUP_Z;
        foreach (var record in _cachedSortList)
        {
            record.popZ = _popupZ;
            _popupZ += PopupConfig.Z_INCREAMENT;
        }
        _cachedSortList.Clear();
    }
}
