using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Turns the drags of a list into whole pages, one cell each: the base of the pagers that attach to a list.</summary>
public abstract class ListPager : Component
{
    public enum MovementType { None, Horizontal, Vertical }

    private const float Strength = 10;

    public ScrollView? _scrollView;

    /// <summary>Also moves the list itself to the page's row.</summary>
    public bool _noticeListComponent;

    /// <summary>The least length of a drag that turns a page.</summary>
    public float _turnPageThreshold;

    public float _pageSize, _dragIntensity = 1;
    [NotAuthored] public MovementType movementType;

    private int _curPage;
    private float _invariableValue;
    private Vector3 _startPos, _endPos, _moveTarget;
    private bool _isTurning, _isSpringing;

    /// <summary>The old page and the new one.</summary>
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

    /// <summary>A fling never carries the view past the page.</summary>
    public void OnMomentumMove() => SpringToPage();

    public void OnStopMoving() => PageTo(_curPage, true);

    internal void OnPageDrag(bool isStart)
    {
        if (isStart) OnPageDragStart();
        else OnPageDragEnd();
    }

    protected abstract void MoveListTo(int page);

    /// <summary>The spring has arrived at another page.</summary>
    protected virtual void OnTurned() { }

    /// <summary>Follows the scroll view, with pages of the size of a cell.</summary>
    protected void Attach(Vector2 cell)
    {
        var view = _scrollView!;
        Detach();
        view.Glided += OnMomentumMove;
        view.CameToRest += OnStopMoving;
        var place = view.Transform.LocalPosition;
        if (view.movement == ScrollMovement.Vertical)
            (movementType, _pageSize, _invariableValue) = (MovementType.Vertical, cell.Y, place.X);
        if (view.movement == ScrollMovement.Horizontal)
            (movementType, _pageSize, _invariableValue) = (MovementType.Horizontal, cell.X, place.Y);
        if (movementType != MovementType.None) view.TurnPage = TurnBy;
    }

    protected virtual void OnFirstFrame() => Init();

    // A press stops the spring, and a release without a drag starts no other: the view would stay between two pages.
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

    // Letting go starts the spring several times, and each start forgets the callback of the last.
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
