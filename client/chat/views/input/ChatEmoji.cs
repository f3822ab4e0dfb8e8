using System;
using System.Globalization;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The panel of emoji: pages that are swiped, with a marker for each if there are several.</summary>
public class ChatEmoji : Component
{
    public const int eachPageNum = 24, totalNum = 24, bottom_height = 118, bg_height = 296;

    private const float MarkerGap = 68, RightEdge = 540;

    [NotAuthored] public Action<string>? clickEmoji;
    public KListView listView = null!;
    public ChatEmojiItem itemTemplate = null!;
    public SceneObject pagePointsParent = null!;
    public SpriteWidget pagePointTemp = null!, panelBg = null!;
    private int pageCount, currentIndex = -1;
    private float pagePointCenterX, pagePointY;

    public void Init()
    {
        FitScreen();
        pageCount = (totalNum + eachPageNum - 1) / eachPageNum;
        InitPagePoints();
        listView.ReloadData();
        listView.Focus(Math.Max(currentIndex, 0), 0, true, false);
        listView.dragPanel!.Enabled = pageCount > 1;
        HandleOnFinished();
    }

    public void InitPagePoints()
    {
        pagePointsParent.SetActive(pageCount > 1);
        var markers = pagePointsParent.Transform;
        foreach (var marker in markers.Children) marker.GetComponent<Widget>()!.alpha = 0.5f;
        for (int page = 0; page < pageCount; page++)
        {
            if (page == markers.ChildCount)
            {
                var made = Copy(pagePointTemp, markers);
                CommonUtil.ResetTransform(made.Transform);
                made.Name = page.ToString(CultureInfo.InvariantCulture);
            }
            markers.GetChild(page).SetShown(true);
            markers.GetChild(page).PlaceAt(pagePointCenterX + (page - (pageCount - 1) * 0.5f) * MarkerGap, pagePointY);
        }
        while (markers.ChildCount > pageCount) markers.GetChild(pageCount).SceneObject.DestroyNow();
    }

    /// <summary>Highlights the marker of the current page.</summary>
    public void HandleOnFinished()
    {
        currentIndex = listView.FocusedItemIndex;
        foreach (var marker in pagePointsParent.Transform.Children)
            marker.GetComponent<Widget>()!.color = marker.SiblingIndex == currentIndex ? Color.FromHex(0xE74949) : Color.White;
    }

    public IListItem ItemForRowAtIndexPath(KListView list, int index)
    {
        var page = list.TakeRow(itemTemplate);
        page.Create(index, pageCount);
        page.clickEmoji = ClickEmojiHandler;
        return page;
    }

    public int GetTotal(KListView list) => pageCount;

    public void ClickEmojiHandler(string spriteName) => clickEmoji?.Invoke(spriteName);

    public void Hide() => this.SetShown(false);

    private void OnCreated()
    {
        listView.itemForRowAtIndexPath = ItemForRowAtIndexPath;
        listView.numOfRows = GetTotal;
        listView.onListViewDragFinished = HandleOnFinished;
        pagePointTemp.SetShown(false);
        (pagePointCenterX, pagePointY) = (pagePointTemp.Transform.LocalPosition.X, pagePointTemp.Transform.LocalPosition.Y);
        FitScreen();
    }

    // The window may change its height while the panel is open.
    private void OnFrame() => FitScreen();

    private void FitScreen() => Transform.LocalPosition =
        new Vector3(RightEdge - panelBg.width, -0.5f * UiUtils.screenHeight + bottom_height + bg_height, Transform.LocalPosition.Z);
}
