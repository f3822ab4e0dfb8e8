using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Changes the pages of a list in a grid, where each cell is a page.</summary>
public class EasyPage : ListPager
{
    public BaseListComponent? _listComp;
    public Grid? _grid;

    private int _maxPage;

    protected override int PageCount => _maxPage;

    public override void Init()
    {
        movementType = MovementType.None;
        if (_scrollView == null || _listComp == null || _grid == null) return;
        (_listComp.focusWhenDragFinish, _listComp.EasyPage) = (false, this);
        Attach(new Vector2(_grid.cellWidth, _grid.cellHeight));
        _grid.onReposition -= RefreshMaxPage;
        _grid.onReposition += RefreshMaxPage;
        RefreshMaxPage();
    }

    public void RefreshMaxPage() => _maxPage = _grid!.GetChildList().Count;

    protected override void MoveListTo(int page)
    {
        if (_listComp != null) _listComp.MoveToIndex(page, selected: true, instant: false, triggerFocus: false);
    }

    protected override void OnObjectDestroyed()
    {
        if (_grid != null) _grid.onReposition -= RefreshMaxPage;
        base.OnObjectDestroyed();
    }
}
