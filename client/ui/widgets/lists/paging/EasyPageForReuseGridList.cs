using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Changes the pages of a <see cref="ReuseGridListComponent"/>, where each item is a page.</summary>
public class EasyPageForReuseGridList : ListPager
{
    public ReuseGridListComponent? _listComp;

    /// <summary>The number of pages. The list sets it with its data.</summary>
    [NotAuthored] public int maxPage;

    /// <summary>Called with the current page when a drag starts.</summary>
    [NotAuthored] public Action<int>? onPageDragStart, onPageDragEnd;

    /// <summary>Called when the view has stopped at another page.</summary>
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
