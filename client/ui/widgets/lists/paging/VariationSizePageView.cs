using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// A carousel whose cells are larger near the center. The first and the last cell only reserve space and are not pages.
/// </summary>
public class VariationSizePageView : AreaPager
{
    public Table table = null!;
    public TableListComponent? listComponent;
    public Vector3 firstScrollPosition, lastScrollPosition;
    public float cellSize = 540;

    /// <summary>The scale of a cell in the center, and of the other cells.</summary>
    public float scaleRate = 1, hidescaleRate = 1;

    /// <summary>The position of the first cell.</summary>
    public Vector2 offset;

    /// <summary>Whether the view is moved back in every frame in which it is beyond the first or the last page.</summary>
    [NotAuthored] public bool bFixPreFrame;

    /// <summary>The number of cells that are refreshed, beginning with the one in the center.</summary>
    [NotAuthored] public int maxPreloadCount;

    private Vector3 _centerPos;
    private bool _bMoving;

    public int curPage => _curPage;

    protected override BaseListComponent? List => listComponent;
    protected override float PageLength => cellSize;
    private int LastPage => table.GetChildList().Count - 2;

    public override void Init()
    {
        base.Init();
        bFixPreFrame = false;
        maxPreloadCount = 2;
        _bMoving = false;
        _curPage = 1;
        _centerPos.X = startingScrollPosition.X;
    }

    public override Vector3 GetTarget(float nextScroll) =>
        IsHorizontal ? new(offset.X + nextScroll, 0, 0) : new(0, offset.X - nextScroll, 0);

    /// <summary>
    /// Shows a page. If the page has no row yet, it is shown after the list has created its rows, unless the change is forced.
    /// </summary>
    public void PageTo(int index, bool isAnimal, bool force)
    {
        if (!force && (index < 1 || index > LastPage)) _toSetPage = index;
        else if (force || index != _curPage) MoveToPage(index, isAnimal);
        UpdateSize();
    }

    public void NextPage(int newPage)
    {
        if (scrollView != null) MoveToPage(Math.Max(1, Math.Min(newPage, LastPage)), true);
    }

    public void PreviousPage(int newPage)
    {
        if (scrollView != null) MoveToPage(Math.Max(newPage, 1), true);
    }

    public override void OnDragStart(SceneObject sender) => _bMoving = true;

    public override void OnDragEnd(SceneObject sender)
    {
        if (scrollView == null || MathF.Abs(EndDrag()) < threshold) return;
        var page = (int)MathF.Round(Scrolled / cellSize);
        if (page < _curPage) PreviousPage(page);
        else NextPage(page);
    }

    public void OnFinished()
    {
        UpdateSize();
        _bMoving = false;
    }

    public override void OnValidateComplete()
    {
        onValidateComplete?.Invoke();
        if (_toSetPage >= 0) PageTo(_toSetPage, false, false);
        _toSetPage = -1;
        UpdateSize();
    }

    /// <summary>Updates the scale and position of all cells, and refreshes those near the center.</summary>
    public void UpdateSize()
    {
        if (scrollView == null || listComponent == null) return;
        int middle = 0, count = listComponent.rendererCount;
        for (var i = 0; i < count; i++)
        {
            var row = listComponent.GetItemRendererAt(i)!;
            var cell = row.viewObject!.Transform;
            cell.LocalPosition = new Vector3(offset.X + cellSize * i, offset.Y, 0);
            var nearness = cellSize - MathF.Abs(scrollView.Transform.LocalPosition.X + cell.LocalPosition.X - _centerPos.X);
            cell.LocalScale =
                new Vector3(MathF.Max(float.Lerp(hidescaleRate, scaleRate, MathF.Max(0, nearness) / cellSize), hidescaleRate));
            if (nearness <= 0) continue;
            row.Refresh();
            middle = i;
        }
        for (var i = middle - 1; i < middle + Math.Max(1, maxPreloadCount); i++)
            if (i != middle && i > 0 && i < count - 1) listComponent.DoRefresh(i);
    }

    protected override void TurnBy(int pages) => NextPage(_curPage + pages);

    protected override SpringPanel SpringTo(Vector3 target)
    {
        var spring = base.SpringTo(target);
        (spring.onFinished, _bMoving) = (OnFinished, true);
        return spring;
    }

    private void OnFrame()
    {
        if (_bMoving) UpdateSize();
        if (!bFixPreFrame || scrollView == null || scrollView.IsDragged) return;
        float x = scrollView.Transform.LocalPosition.X, pageX = -(offset.X + cellSize * _curPage);
        if (_curPage == 1 && x > pageX + 5 || _curPage == LastPage && x < pageX)
            SpringPanel.Begin(scrollView.SceneObject, new Vector3(pageX, startingScrollPosition.Y, 0), springStrength).onFinished =
                OnFinished;
    }
}
