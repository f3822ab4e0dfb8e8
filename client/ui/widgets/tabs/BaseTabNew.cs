/*
 * Builds a column of tabs from a list of captions and keeps track of the selected one. InitTab
 * must come first: it stores the callback, recreates the tabs and lines, and selects the default
 * tab. Clicks and SetTab both end in TabClick, which records the index, calls the callback and
 * sends SelectMessage, upon which the items of this group update their look.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A title frame with tabs of equal height and lines between them.</summary>
public class BaseTabNew : BaseTabNewBehaviour
{
    private const float SlideWay = 200, SlideSeconds = 0.25f;

    public BaseTitle Title = null!;
    public Grid GridTab = null!, GridLine = null!;
    public BaseTabNewItem Tab = null!;
    public Transform Line = null!;
    public Widget height_widget = null!;

    /// <summary>Whether the tabs slide in from the left.</summary>
    public bool PlayAni = true;

    /// <summary>Whether the default tab is selected before the tabs slide in, instead of when the animation has started.</summary>
    public bool PlayAniCompleteSetTab;

    private Action<int>? tabClickAction;
    private int curTab = -1;
    private Tween? _slide;

    public void InitTab(string? icon, string title, List<BaseTabNewData> tab, int defaultTab, Action<int>? tabClick, Action? btnClose,
        Action? btnReturn)
    {
        Title.InitTitle(icon, title, btnClose, btnReturn);
        tabClickAction = tabClick;
        // Completing the old slide puts the strip back at its resting place. SlideIn takes the
        // current position as that place, so an unfinished slide would shift the strip further
        // left with each call.
        _slide?.Kill(complete: true);
        height_widget.UpdateAnchors();
        var fit = height_widget.GetComponentInChildren<FitWidget>();
        // Whole-number division: a height of 1000 with 3 tabs gives 333 each. An empty list gives
        // 0 instead of a division by zero.
        var size = tab.Count > 0 ? height_widget.height / tab.Count : 0;
        GridTab.cellHeight = GridLine.cellHeight = size;
        UiUtils.Clear(GridTab.Transform);
        UiUtils.Clear(GridLine.Transform);
        for (var i = 0; i < tab.Count; i++)
        {
            var item = WidgetMath.AddChild(GridTab.SceneObject, Tab.SceneObject);
            item.SetActive(true);
            // The name is the index in decimal, by which GetTabByIndex finds the tab again.
            item.Name = Decimal(i);
            item.GetComponent<BaseTabNewItem>()!.Init(this, i, defaultTab, size, tab[i].Text, null);
            // Lines go only between tabs, so 4 tabs get 3 lines.
            if (i > 0) WidgetMath.AddChild(GridLine.SceneObject, Line.SceneObject).SetActive(true);
        }
        GridTab.Reposition();
        GridLine.Reposition();

        bool isTabSetFirst = PlayAni && PlayAniCompleteSetTab;
        if (isTabSetFirst) SetTab(defaultTab);
        if (PlayAni)
        {
            if (fit != null) fit.RefreshUI();
            SlideIn(height_widget.Transform);
        }
        if (!isTabSetFirst) SetTab(defaultTab);
    }

    public int GetTab() => curTab;
    public Transform? GetTabByIndex(int index) => GridTab.Transform.Find(Decimal(index));

    public void SetTab(int index)
    {
        if (index != curTab) TabClick(Decimal(index));
    }

    public virtual void TabClick(string index)
    {
        var chosen = int.Parse(index, CultureInfo.InvariantCulture);
        if (chosen == curTab) return;
        // Set before the callback and the message, so that a handler calling GetTab sees the new
        // tab, and one selecting the same tab again ends at the check above.
        curTab = chosen;
        tabClickAction?.Invoke(chosen);
        MessageDispatcher.Send(SelectMessage, new BaseTabNewAndInt(this, chosen));
    }

    private static string Decimal(int index) => index.ToString(CultureInfo.InvariantCulture);

    private void SlideIn(Transform strip)
    {
        var home = strip.LocalPosition;
        strip.LocalPosition = home with { X = home.X - SlideWay };
        _slide = Tweens.Between(strip.LocalPosition, home, SlideSeconds, place => strip.LocalPosition = place).WithLink(strip);
    }

    /// <summary>
    /// No tab has the index -1, so after reactivation selecting the former tab counts as a change
    /// and is reported again.
    /// </summary>
    private void OnDeactivated() => curTab = -1;
}
