using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The base of the pagers that are attached to a list. A drag of the list changes the page; each cell is a page.</summary>
public abstract class ListPager : Component
{
    public enum MovementType { None, Horizontal, Vertical }

    private const float Strength = 10;

    public ScrollView? _scrollView;

    /// <summary>Whether the list itself is also moved to the row of the page.</summary>
    public bool _noticeListComponent;

    /// <summary>The minimum length of a drag that changes the page.</summary>
    public float _turnPageThreshold;

    public float _pageSize, _dragIntensity = 1;
    [NotAuthored] public MovementType movementType;

    private int _curPage;
    private float _invariableValue;
    private Vector3 _startPos, _endPos, _moveTarget;
    private bool _isTurning, _isSpringing;

    /// <summary>Raised with the previous and the new page.</summary>
    public event Action<int, int>? onPageChanged;

    public int CurrentPage { get => _curPage; set => _curPage = value; }
    public SpringPanel? Spring => _scrollView != null ? _scrollView.GetComponent<SpringPanel>() : null;

    protected abstract int PageCount { get; }

    public abstract void Init();

    public void Reset() { }

    public void PageTo(int page, bool anim)
    {
        if (_scrollView != null)
        {
            _moveTarget = movementType == MovementType.Horizontal
                ? new(-_pageSize * page, _invariableValue, 0) : new(_invariableValue, _pageSize * page, 0);
            _isTurning = anim && (_isTurning || page != _curPage);
            if (anim) SpringToPage();
            else
            {
                _scrollView.MoveRelative(_moveTarget - _scrollView.Transform.LocalPosition);
                SpringPanel.Stop(_scrollView.SceneObject);
                _isSpringing = false;
            }
        }
        if (page != _curPage)
        {
            onPageChanged?.Invoke(_curPage, page);
            if (_noticeListComponent) MoveListTo(page);
        }
        _curPage = page;
    }

    public virtual void OnPageDragStart()
    {
        if (movementType != MovementType.None) _startPos = _scrollView!.Transform.LocalPosition;
    }

    public virtual void OnPageDragEnd()
    {
        if (movementType == MovementType.None) return;
        _endPos = _scrollView!.Transform.LocalPosition;
        var way = movementType == MovementType.Horizontal ? _startPos.X - _endPos.X : _endPos.Y - _startPos.Y;
        TurnBy(MathF.Abs(way) < _turnPageThreshold ? 0 : way > 0 ? 1 : -1);
    }

    /// <summary>Moves the view to the page. The momentum of a drag must not move it further.</summary>
    public void OnMomentumMove() => SpringToPage();

    public void OnStopMoving() => PageTo(_curPage, true);

    internal void OnPageDrag(bool isStart)
    {
        if (isStart) OnPageDragStart();
        else OnPageDragEnd();
    }

    protected abstract void MoveListTo(int page);

    /// <summary>Called when the view has stopped at another page.</summary>
    protected virtual void OnTurned() { }

    /// <summary>Attaches the pager to the scroll view. A page has the size of a cell.</summary>
    protected void Attach(Vector2 cell)
    {
        var view = _scrollView!;
        Detach();
        view.Glided += OnMomentumMove;
        view.CameToRest += OnStopMoving;
        var place = view.Transform.LocalPosition;
        if (view.movement == ScrollMovement.Vertical)
        {
            movementType = MovementType.Vertical;
            _pageSize = cell.Y;
            _invariableValue = place.X;
        }
        if (view.movement == ScrollMovement.Horizontal)
        {
            movementType = MovementType.Horizontal;
            _pageSize = cell.X;
            _invariableValue = place.Y;
        }
        if (movementType != MovementType.None) view.TurnPage = TurnBy;
    }

    protected virtual void OnFirstFrame() => Init();

    // A press stops the movement, and a release without a drag does not start it again, so the view would remain between two pages.
    protected void OnFrame()
    {
        if (_isSpringing && Spring is { Enabled: false } && !_scrollView!.IsPressed) SpringToPage();
    }

    protected virtual void OnObjectDestroyed()
    {
        Detach();
        onPageChanged = null;
    }

    private void Detach()
    {
        if (_scrollView == null) return;
        _scrollView.Glided -= OnMomentumMove;
        _scrollView.CameToRest -= OnStopMoving;
        _scrollView.TurnPage = null;
    }

    private void TurnBy(int pages) => PageTo(Math.Clamp(_curPage + pages, 0, Math.Max(0, PageCount - 1)), true);

    // The movement is started several times after a drag, and each start removes the callback of the previous one.
    private void SpringToPage()
    {
        _isSpringing = true;
        SpringPanel.Begin(_scrollView!.SceneObject, _moveTarget, Strength).onFinished = OnArrived;
    }

    private void OnArrived()
    {
        _isSpringing = false;
        if (!_isTurning) return;
        _isTurning = false;
        OnTurned();
    }
}
