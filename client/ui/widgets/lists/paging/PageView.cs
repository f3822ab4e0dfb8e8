using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Changes the pages of a grid, one for each drag that is long enough. Each cell is a page.</summary>
public class PageView : AreaPager
{
    public Grid grid = null!;
    public GridListComponent? listComponent;

    public float _cellLength => IsHorizontal ? grid.cellWidth : grid.cellHeight;

    protected override BaseListComponent? List => listComponent;
    protected override float PageLength => _cellLength;
    private int PageCount => grid.GetChildList().Count;

    public override void Init()
    {
        base.Init();
        _curPage = 0;
    }

    public override Vector3 GetTarget(float nextScroll) => IsHorizontal ? new(nextScroll, 0, 0) : new(0, -nextScroll, 0);

    /// <summary>Shows a page. If the page has no row yet, it is shown after the list has created its rows.</summary>
    public void PageTo(int index, bool isAnimal)
    {
        if (!isAnimal) SpringPanel.Stop(SceneObject);
        if (index < 0 || index >= PageCount) _toSetPage = index;
        else if (index != _curPage) MoveToPage(index, isAnimal);
    }

    public void NextPage() => TurnBy(1);
    public void PreviousPage() => TurnBy(-1);

    public override void OnDragEnd(SceneObject sender)
    {
        if (scrollView == null) return;
        var way = EndDrag();
        var page = (int)MathF.Round(Scrolled / _cellLength);
        if (MathF.Abs(way) > threshold) page += way < 0 ? 1 : -1;
        TurnBy(page.CompareTo(_curPage));
    }

    public override void OnValidateComplete()
    {
        onValidateComplete?.Invoke();
        if (_toSetPage >= 0) PageTo(_toSetPage, true);
        _toSetPage = -1;
    }

    protected override void TurnBy(int pages)
    {
        if (scrollView != null) MoveToPage(Math.Clamp(_curPage + pages, 0, Math.Max(0, PageCount - 1)), true);
    }
}
