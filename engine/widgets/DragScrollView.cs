using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// Scrolls a view when the collider of this object is dragged: the nearest view among the parents, unless one is set. A view that
/// cannot scroll in the drag's direction passes the drag to the view around it.
/// </summary>
public sealed class DragScrollView : Component
{
    private ScrollView? _pressedView;

    public ScrollView? scrollView { get => _scrollView != null ? _scrollView : GetComponentInParent<ScrollView>(); set => _scrollView = value; }
    [Authored] private ScrollView? _scrollView;

    private void OnPress(bool pressed)
    {
        if (pressed)
        {
            _pressedView = IsRunning ? scrollView : null;
            if (_pressedView != null) _pressedView.Press(true);
        }
        else Release();
    }

    private void OnDragStart()
    {
        if (_pressedView == null || WidgetInput.EventTouch is not { } touch) return;
        bool sideways = MathF.Abs(touch.Traveled.X) > MathF.Abs(touch.Traveled.Y);
        var taker = _pressedView;
        while (taker != null && !(sideways ? taker.ScrollsAcross : taker.ScrollsUpAndDown)) taker = taker.OuterView;
        if (taker == null || taker == _pressedView) return;
        _pressedView.Press(false);
        _pressedView = taker;
        taker.Press(true);
    }

    private void OnDrag(Vector2 delta)
    {
        if (_pressedView != null && IsRunning) _pressedView.Drag();
    }

    private void OnDeactivated() => Release();

    private void Release()
    {
        if (_pressedView != null) _pressedView.Press(false);
        _pressedView = null;
    }
}
