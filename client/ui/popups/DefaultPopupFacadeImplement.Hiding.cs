using System;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

// Closes one popup or all of them.
public partial class DefaultPopupFacadeImplement
{
    private const int MostPasses = 3;

    public void ForceRemoveHidingPanel(IPopupView view, bool withExitNotify)
    {
        if (!IsHiding(view)) return;
        view.popupAnimation?.StopAnimation();
        var record = _paramDic[view.popupId];
        DoHidePopup(view, record);
        record.popupView = null;
        _paramDic.Remove(view.popupId);
        ResetPopupDepth();
        if (withExitNotify) view.AfterExit();
        // The queue waits until the current popup reports that it has closed. This popup no longer does so, so the next one is
        // shown here.
        if (ReferenceEquals(_currentPopup, view)) ShowNext();
    }

    private void HidePopup(IPopupView view, object? endParam, bool removeNow)
    {
        if (!_paramDic.TryGetValue(view.popupId, out var record)) return;
        ExecuteAction(view, Phase.BeforeHide, record, record.popupMode);
        view.BeforeExit();
        record.isHiding = true;
        bool isAnimated = IsAnimated(view, record);
        if (isAnimated && view.popupAnimation!.animationType != PopupAnimationType.OpenOnly && !removeNow)
        {
            StartAnimation(view, true, HidePopupCallback, record, endParam);
            return;
        }
        if (view.popupAnimation is { } transition)
        {
            if (isAnimated) transition.BeforeHideView(view);
            transition.StopAnimation();
        }
        Cancel(ref record.delayCloseHandle);
        if (record.popupView != null) record.delayCloseHandle = _updateFacade.CallOnceMethod(1, DelayCloseCallback, record);
        else OutputLogger.Error($"popupParam.view is null with id:{view.popupId}");
    }

    private void DelayCloseCallback(object? args)
    {
        var record = (PopupParam)args!;
        record.delayCloseHandle = null;
        if (record.popupView is { } view) HidePopupCallback(view, record);
    }

    private void HidePopupCallback(IPopupView view, PopupParam? closed)
    {
        var record = closed!;
        DoHidePopup(view, record);
        (record.popupView, record.isHiding) = (null, false);
        try
        {
            _paramDic.Remove(view.popupId);
            ResetPopupDepth();
            view.AfterExit();
        }
        catch (Exception exception)
        {
            Log.Error($"ExceptionMessage : {exception.Message}, StackMessage :{exception.StackTrace}");
        }
        if (ReferenceEquals(_currentPopup, view)) ShowNext();
    }

    private void DoHidePopup(IPopupView view, PopupParam record)
    {
        try
        {
            Cancel(ref record.delayOpenHandle);
            Cancel(ref record.delayCloseHandle);
            ExecuteAction(view, Phase.AfterHide, record, record.popupMode);
            if (view.gameObject == null) return; // the popup was disposed of too early
            view.mainPanel!.SetAnchor((Transform?)null);
            view.gameObject.SetActive(false);
            SetPanelDepths(view, -record.popDepth);
        }
        catch (Exception exception)
        {
            Log.Error($"ExceptionMessage : {record.panelName} {exception.Message}, StackMessage :{exception.StackTrace}");
        }
    }

    /// <summary>Removes all popups. This is repeated as necessary, since a popup may open another one while it closes.</summary>
    private void RemoveAll(bool cleanup)
    {
        int passes = 0;
        do DoRemoveAllPopup(cleanup);
        while (_paramDic.Count > 0 && ++passes < MostPasses);
        if (_paramDic.Count > 0) Log.Error("_paramDic count is not 0.");
    }

    private void DoRemoveAllPopup(bool cleanup)
    {
        _popupQueue.Clear();
        var gone = _comingBack.Keys.Where(view => !_paramDic.ContainsKey(view.popupId)).ToArray();
        _comingBack.Clear();
        try
        {
            if (cleanup)
                foreach (var view in gone) view.Dispose();
            foreach (int id in _paramDic.Keys.ToArray())
                if (_paramDic.TryGetValue(id, out var record) && record.popupView is { } view) RemoveAtOnce(id, view, record, cleanup);
        }
        catch (Exception exception)
        {
            Log.Error(exception.ToString());
        }
        (_popupDepth, _popupZ) = (PopupConfig.INITIALIZE_POPUP_DEPTH, PopupConfig.INITIALIZE_POPUP_Z);
    }

    private void RemoveAtOnce(int id, IPopupView view, PopupParam record, bool cleanup)
    {
        if (!record.isHiding)
        {
            ExecuteAction(view, Phase.BeforeHide, record, record.popupMode);
            view.BeforeExit();
        }
        if (view.gameObject is { IsDestroyed: false } root && (root.ActiveSelf || record.isHiding))
        {
            view.popupAnimation?.StopAnimation();
            DoHidePopup(view, record);
        }
        Cancel(ref record.delayCloseHandle);
        (record.popupView, record.isHiding) = (null, false);
        _paramDic.Remove(id);
        view.AfterExit();
        if (cleanup) view.Dispose();
    }

    private void Cancel(ref ILimitUpdator? handle)
    {
        if (handle != null) _updateFacade.RemoveLimitUpdatorMethod(handle);
        handle = null;
    }
}
