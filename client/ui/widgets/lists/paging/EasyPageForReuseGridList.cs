using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Pages a reusing grid list: one item is one page.</summary>
public class EasyPageForReuseGridList : ListPager
{
    public ReuseGridListComponent? _listComp;

    /// <summary>The number of pages, which the list sets with its data.</summary>
    [NotAuthored] public int maxPage;

    /// <summary>Called with the current page.</summary>
    [NotAuthored] public Action<int>? onPageDragStart, onPageDragEnd;

    /// <summary>Called when the view has come to rest on another page.</summary>
    [NotAuthored] public SpringPanel.FinishedCall? onPageChangedEnd;

    protected override int PageCount => maxPage;

    public override void Init()
    {
        movementType = MovementType.None;
        if (_scrollView == null || _listComp == null) return;
        _listComp.EasyPage = this;
        // A screen usually gives the list its data before the first frame.
        if (_listComp.data is { } items) maxPage = items.Count;
        Attach(new Vector2(_listComp.cellWidth, _listComp.cellHeight));
    }

    public override void OnPageDragStart()
    {
        base.OnPageDragStart();
        if (movementType != MovementType.None) onPageDragStart?.Invoke(CurrentPage);
    }

    public override void OnPageDragEnd()
    {
        base.OnPageDragEnd();
        if (movementType != MovementType.None) onPageDragEnd?.Invoke(CurrentPage);
    }

    protected override void OnTurned() => onPageChangedEnd?.Invoke();

    protected override void MoveListTo(int page)
    {
        if (_listComp != null) _listComp.MoveToIndex(page);
    }

    protected override void OnObjectDestroyed()
    {
        base.OnObjectDestroyed();
        onPageDragStart = null;
    }
}
