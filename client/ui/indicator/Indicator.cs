/*
 * Tracks which IndicatorView serves each mutex name and routes show and hide requests to it.
 * GetMutexName turns numeric ids into names, which share one table with string keys, so id 7 and
 * "7" mean the same indicator. Show finds or adds the view on the request's trigger object, while
 * Hide drops the name and hides the view. ShowCustom and HideCustom put a shared count on top, so
 * that only the last HideCustom hides anything.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows spinners while the game waits: at most one for each mutex name.</summary>
public class Indicator
{
    /// <summary>
    /// This id maps to the FULL_SCREEN name, for which IndicatorView also switches its own object
    /// on and off.
    /// </summary>
    private const int FullScreenId = 1000000000;

    private static Indicator? _instance;

    private readonly Dictionary<string, IndicatorView> indicatorDic = [];
    private int dialogIndicatorCount;

    public static Indicator Instance => _instance ??= new Indicator();

    public static void ResetStatic() => _instance = null;

    public string GetMutexName(int ProtoDefID) =>
        ProtoDefID == FullScreenId ? IndicatorVO.FULL_SCREEN : ProtoDefID.ToString(CultureInfo.InvariantCulture);

    public void Show(int ProtoDefID, IndicatorVO? vo) => Show(GetMutexName(ProtoDefID), vo);
    public void Hide(int ProtoDefID) => Hide(GetMutexName(ProtoDefID));
    public IndicatorView? GetIndicator(int key) => GetIndicator(GetMutexName(key));
    public IndicatorView? GetIndicator(string key) => indicatorDic.GetValueOrDefault(key);

    /// <summary>Removes a mutex name without hiding its indicator.</summary>
    public void UnSubscribe(string mutex) => indicatorDic.Remove(mutex);

    public void Show(string mutexKey, IndicatorVO? vo)
    {
        if (vo == null || vo.trigger == null) return;
        // A view on another object is hidden before the name moves on, as the table no longer
        // refers to it afterwards. One on the same object is reused.
        if (indicatorDic.Remove(mutexKey, out var old) && old != null && old.SceneObject != vo.trigger) old.Hide();
        var view = indicatorDic[mutexKey] = vo.trigger.GetComponent<IndicatorView>() ?? vo.trigger.AddComponent<IndicatorView>();
        view.Show(mutexKey, vo);
    }

    public void Hide(string mutexKey)
    {
        if (indicatorDic.Remove(mutexKey, out var view) && view != null) view.Hide();
    }

    /// <summary>Hides all indicators; their names stay registered.</summary>
    public void Clear()
    {
        foreach (var view in indicatorDic.Values)
            if (view != null) view.Hide();
    }

    /// <summary>Custom indicators share one count: each call needs its <see cref="HideCustom"/>.</summary>
    public void ShowCustom(string key, SceneObject? obj, SceneObject indicator)
    {
        // Counted even if nothing new is shown, so that each HideCustom has its match: after two
        // calls, the first HideCustom lowers 2 to 1 and returns, and the second reaches 0 and
        // hides.
        dialogIndicatorCount++;
        if (obj == null || ViewUnder(obj) is { SceneObject.ActiveSelf: true }) return;
        Show(key, new IndicatorVO { trigger = indicator, POS = INDICATOR_POS.CUSTOM, Mask = true, delay = 0 });
    }

    public void HideCustom(string key, SceneObject? obj)
    {
        // Stops at 0, since a surplus call would otherwise make the next ShowCustom count from -1
        // to 0.
        dialogIndicatorCount = Math.Max(0, dialogIndicatorCount - 1);
        if (dialogIndicatorCount > 0) return;
        if (obj != null && ViewUnder(obj) is { } view)
        {
            if (!view.SceneObject.ActiveSelf) return;
            view.SceneObject.SetActive(false);
        }
        Hide(key);
    }

    private static IndicatorView? ViewUnder(SceneObject parent) => parent.GetComponentInChildren<IndicatorView>();
}
