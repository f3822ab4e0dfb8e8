using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Passes touches on the rows and on the draggable area to the scroll view, the screen and the parent list.
public abstract partial class SelectingListComponent
{
    private const float MostlyHorizontal = 0.7f;

    public bool raiseEventToParentCpt = true;

    /// <summary>
    /// Whether this list is nested in a list that scrolls in the other direction. Each list then handles the drags along its own
    /// axis.
    /// </summary>
    public bool dragEventSplitMode;

    [NotAuthored] public DragEventSplitState dragEventSplitState;

    protected AbstractListComponent? _parentComponent;

    public event Action<bool>? onScrollViewPress;
    public event Action<Vector2>? onScrollViewDrag;

    protected abstract bool IsDraggableAreaActive { get; }

    private bool IsLeftToParent => dragEventSplitMode && dragEventSplitState == DragEventSplitState.Parent;

    public override void OnItemEventRaised(IItemRenderer render, string eventName, object? param)
    {
        switch (eventName)
        {
            case ItemRendererEventNames.DRAGSTART: OnDragStart(param as SceneObject); break;
            case ItemRendererEventNames.DRAGEND: OnDragEnd(param as SceneObject); break;
            case ItemRendererEventNames.PRESS when scrollView != null && IsLeftToParent:
                dragEventSplitState = DragEventSplitState.Idle;
                break;
            case ItemRendererEventNames.PRESS: PressScrollView(param is true); break;
            case ItemRendererEventNames.DRAG when !IsLeftToParent: DragScrollView(param is Vector2 step ? step : default); break;
            case ItemRendererEventNames.CLICK when ReferenceEquals(render.host, this) && render.data != null: OnRowClicked(render); break;
        }
        RaiseItemEvent(render, eventName, param);
        if (!raiseEventToParentCpt || _parentComponent == null) return;
        if (dragEventSplitMode && dragEventSplitState == DragEventSplitState.Self) _parentComponent.OnItemEventMasked(eventName);
        else _parentComponent.OnItemEventRaised(render, eventName, param);
    }

    public override void OnItemEventMasked(string eventName)
    {
        if (eventName == ItemRendererEventNames.DRAG && scrollView != null) scrollView.DragEventMasked = true;
    }

    public void InitDragEventSplitMode()
    {
        var works = scrollView != null && scrollView.movement is ScrollMovement.Horizontal or ScrollMovement.Vertical
            && raiseEventToParentCpt;
        if (dragEventSplitMode && !works) D.warn("Init drag event split mode warning...Drag event split mode will not work.");
        dragEventSplitState = dragEventSplitMode && works ? DragEventSplitState.Idle : DragEventSplitState.Invalid;
    }

    public void OnAreaPress(SceneObject? sender, bool pressed)
    {
        if (IsDraggableAreaActive) PressScrollView(pressed);
    }

    public void OnAreaDrag(SceneObject? sender, Vector2 delta)
    {
        if (IsDraggableAreaActive) DragScrollView(delta);
    }

    public void OnDragStart(SceneObject? sender)
    {
        if (dragEventSplitMode && dragEventSplitState != DragEventSplitState.Invalid && WidgetInput.EventTouch is { } touch)
        {
            var isHorizontal = MathF.Abs(touch.Traveled.X) > MostlyHorizontal * touch.Traveled.Length();
            var isOwn = isHorizontal == (scrollView!.movement == ScrollMovement.Horizontal);
            dragEventSplitState = isOwn ? DragEventSplitState.Self : DragEventSplitState.Parent;
        }
        TellPager(isStart: true);
    }

    public void OnDragEnd(SceneObject? sender) => TellPager(isStart: false);

    protected abstract void OnRowClicked(IItemRenderer render);
    protected abstract void RaiseItemEvent(IItemRenderer render, string eventName, object? param);

    /// <summary>Notifies the attached paging component, if there is one, of the start or end of a drag.</summary>
    protected abstract void TellPager(bool isStart);

    protected EventListener ListenTo(SceneObject area)
    {
        var listener = EventListener.Get(area);
        listener.onDrag += OnAreaDrag;
        listener.onPress += OnAreaPress;
        listener.onDragStart += OnDragStart;
        listener.onDragEnd += OnDragEnd;
        listener.onScroll += OnAreaScroll;
        return listener;
    }

    protected void StopListeningTo(EventListener? listener)
    {
        if (listener == null) return;
        listener.onDrag -= OnAreaDrag;
        listener.onPress -= OnAreaPress;
        listener.onDragStart -= OnDragStart;
        listener.onDragEnd -= OnDragEnd;
        listener.onScroll -= OnAreaScroll;
    }

    private void OnAreaScroll(SceneObject area, float notches)
    {
        if (scrollView != null && IsDraggableAreaActive) scrollView.ScrollFrom(area, notches);
    }

    private void PressScrollView(bool pressed)
    {
        if (scrollView == null) return;
        scrollView.Press(pressed);
        onScrollViewPress?.Invoke(pressed);
    }

    private void DragScrollView(Vector2 step)
    {
        if (scrollView == null) return;
        scrollView.Drag();
        onScrollViewDrag?.Invoke(step);
    }
}
