using System;
using System.Collections.Generic;
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A row of tabs across the width of the screen. The name of each tab's object is its index.</summary>
public class ChatTab : BaseTabNewBehaviour
{
    public Grid GridTab = null!;
    public BaseTabNewItem Tab = null!;
    public Transform? Line, tabBg;
    private readonly List<BaseTabNewItem> tabList = [];
    private Action<int>? tabClickAction;
    private int curTab = -1;

    public void InitTab(List<BaseTabNewData> tabs, int defaultTab, Action<int>? tabClick)
    {
        tabClickAction = tabClick;
        int width = UiUtils.screenWidth / tabs.Count;
        GridTab.cellWidth = width;
        UiUtils.Clear(GridTab.Transform);
        tabList.Clear();
        foreach (var tab in tabs)
        {
            var item = Copy(Tab, GridTab.Transform);
            item.SetShown(true);
            item.Name = Text(tabList.Count);
            item.Init(this, tabList.Count, defaultTab, width, tab.Text, tab.Icon);
            if (item.Transform.Find("icon")?.GetComponent<SpriteWidget>() is { } icon) icon.spriteName = tab.Icon ?? "";
            EventListener.Get(item.SceneObject).onClick = clicked => TabClick(clicked.Name);
            tabList.Add(item);
        }
        GridTab.Reposition();
    }

    public void TabClick(string index)
    {
        int chosen = int.Parse(index, CultureInfo.InvariantCulture);
        if (chosen == curTab) return;
        curTab = chosen;
        tabClickAction?.Invoke(chosen);
        foreach (var item in tabList) item.SetSelect(chosen);
    }

    public void SetTab(int index) => TabClick(Text(index));

    public int GetTab() => curTab;

    public void ResetTab() => curTab = -1;

    public Transform? GetTabByIndex(int i) => GridTab.Transform.Find(Text(i));

    public void SetRedPoint(int index, bool isShow)
    {
        if ((uint)index < tabList.Count) tabList[index].redPoint!.SetActive(isShow);
    }

    public void SetRedNumber(int index, int number)
    {
        SetRedPoint(index, false);
        if ((uint)index < tabList.Count) tabList[index].redNumber!.SetNumber(number);
    }

    private static string Text(int index) => index.ToString(CultureInfo.InvariantCulture);

    private void OnDeactivated() => ResetTab();
}
