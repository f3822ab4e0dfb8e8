using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The base of the pagers with a draggable area, which move their panel from page to page.</summary>
public abstract class AreaPager : Component
{
    public enum MovementType { Horizontal = 1, Vertical = 2 }

    public float springStrength = 8;
    public ScrollView? scrollView;

    /// <summary>The minimum length of a drag that changes the page.</summary>
    public float threshold = 80;

    public SceneObject? draggableArea;
    public MovementType movementType = MovementType.Horizontal;

    [NotAuthored] public Vector3 startingScrollPosition;
    [NotAuthored] public Action<int>? onPageChanged;
    [NotAuthored] public Action<SceneObject>? onClick;
    [NotAuthored] public Action<bool>? _onScrollViewPress;

    /// <summary>Called when the list has created its rows.</summary>
    [NotAuthored] public Action? onValidateComplete;

    protected int _curPage;

    /// <summary>A page that was requested before its row existed; -1 for none.</summary>
    protected int _toSetPage = -1;

    protected EventListener? _bgEventListener;
    private float _startX, _startY, _endX, _endY;
    private bool _initDone;

    public event Action<Vector2>? onScrollViewDrag;

    protected bool IsHorizontal => movementType == MovementType.Horizontal;
    protected abstract BaseListComponent? List { get; }

    /// <summary>The distance that the view was scrolled from its start.</summary>
    protected float Scrolled => IsHorizontal ? startingScrollPosition.X - _endX : _endY - startingScrollPosition.Y;

    private bool CanDrag => draggableArea != null && draggableArea.ActiveInHierarchy && scrollView != null;

    public virtual void Init()
    {
        _toSetPage = -1;
        if (scrollView != null) (startingScrollPosition, scrollView.TurnPage) = (scrollView.Transform.LocalPosition, TurnBy);
        if (_initDone) return;
        _initDone = true;
        if (List != null) List.onValidateDataComplete += OnValidateComplete;
        if (draggableArea == null) return;
        _bgEventListener = EventListener.Get(draggableArea);
        _bgEventListener.onClick += OnClick;
        _bgEventListener.onPress += OnPress;
        _bgEventListener.onDragStart += OnDragStart;
        _bgEventListener.onDrag += OnDrag;
        _bgEventListener.onDragEnd += OnDragEnd;
        _bgEventListener.onScroll += OnWheel;
    }

    public abstract Vector3 GetTarget(float nextScroll);
    public abstract void OnValidateComplete();
    public abstract void OnDragEnd(SceneObject sender);
    public virtual void OnDragStart(SceneObject sender) { }

    public void OnClick(SceneObject sender) => onClick?.Invoke(sender);

    public void OnPress(SceneObject sender, bool pressed)
    {
        if (!CanDrag) return;
        scrollView!.Press(pressed);
        _onScrollViewPress?.Invoke(pressed);
        (_startX, _startY) = (scrollView.Transform.LocalPosition.X, scrollView.Transform.LocalPosition.Y);
        // A press stops the movement. Without this line, a tap during a page change would leave the view between two pages.
        if (!pressed) SpringTo(GetTarget(PageLength * _curPage));
    }

    public void OnDrag(SceneObject sender, Vector2 delta)
    {
        if (!CanDrag) return;
        scrollView!.Drag();
        onScrollViewDrag?.Invoke(delta);
    }

    public void MoveBy(Vector3 target, int newPage, bool isAnimal)
    {
        if (scrollView != null && isAnimal) SpringTo(target);
        else if (scrollView != null)
        {
            scrollView.StopMoving();
            scrollView.MoveRelative(startingScrollPosition - target - scrollView.Transform.LocalPosition);
        }
        if (newPage == _curPage) return;
        _curPage = newPage;
        onPageChanged?.Invoke(newPage);
    }

    protected abstract float PageLength { get; }
    protected abstract void TurnBy(int pages);

    protected void MoveToPage(int page, bool isAnimated) => MoveBy(GetTarget(PageLength * page), page, isAnimated);

    protected virtual SpringPanel SpringTo(Vector3 target) =>
        SpringPanel.Begin(scrollView!.SceneObject, startingScrollPosition - target, springStrength);

    /// <summary>Stores the end of the drag and returns its length, which is negative toward the next page.</summary>
    protected float EndDrag()
    {
        (_endX, _endY) = (scrollView!.Transform.LocalPosition.X, scrollView.Transform.LocalPosition.Y);
        return IsHorizontal ? _endX - _startX : _startY - _endY;
    }

    protected void OnCreated() => Init();

    private void OnWheel(SceneObject area, float notches)
    {
        if (CanDrag) scrollView!.ScrollFrom(area, notches);
    }
}
