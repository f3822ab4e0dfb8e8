using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>A bar whose value the player can change.</summary>
public class Slider : ProgressBar
{
    private EventListener? _thumbListener;

    /// <summary>Raised when the finger is lifted.</summary>
    public event Action? Released;

    /// <summary>Sets the value to the position of the current finger.</summary>
    protected virtual void FollowTouch()
    {
        var measured = Fill != null ? Fill : GetComponent<Widget>();
        if (measured == null || WidgetInput.EventTouch == null) return;
        var ray = WidgetInput.EventRay;
        var at = measured.Transform;
        if (!new Plane(at.Forward, at.Position).Raycast(ray, out float distance)) return;
        var place = at.InverseTransformPoint(ray.At(distance));
        var corners = measured.localCorners;
        var size = corners[2] - corners[0];
        float part = IsHorizontal ? (place.X - corners[0].X) / MathF.Max(1, size.X) : (place.Y - corners[0].Y) / MathF.Max(1, size.Y);
        TakeTouch(IsInverted ? 1 - part : part);
    }

    protected virtual void TakeTouch(float part) => value = part;

    protected void OnPress(bool pressed)
    {
        if (!IsRunning) return;
        if (pressed) FollowTouch();
        else Released?.Invoke();
    }

    protected void OnDrag(Vector2 delta)
    {
        if (IsRunning) FollowTouch();
    }

    private void OnFirstFrame()
    {
        // The knob has a collider of its own above the bar's.
        if (Knob == null || Knob.GetComponent<Collider>() == null || ReferenceEquals(Knob, Transform)) return;
        _thumbListener = EventListener.Get(Knob.SceneObject);
        _thumbListener.onPress += ThumbPressed;
        _thumbListener.onDrag += ThumbDragged;
    }

    private void OnObjectDestroyed()
    {
        if (_thumbListener == null) return;
        _thumbListener.onPress -= ThumbPressed;
        _thumbListener.onDrag -= ThumbDragged;
    }

    private void ThumbPressed(SceneObject sender, bool pressed) => OnPress(pressed);
    private void ThumbDragged(SceneObject sender, Vector2 delta) => OnDrag(delta);
}
