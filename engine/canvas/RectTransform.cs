using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// The place of a canvas element: a rectangle that hangs on anchors in its parent's rectangle and changes with it.
/// </summary>
public class RectTransform : Transform
{
    /// <summary>Where the rectangle hangs in its parent's, 0 to 1. Two different anchors stretch it.</summary>
    [Authored] public Vector2 AnchorMin { get; set => Change(ref field, value); } = new(0.5f);
    [Authored] public Vector2 AnchorMax { get; set => Change(ref field, value); } = new(0.5f);

    /// <summary>The point of the rectangle that lies on its place, 0 to 1.</summary>
    [Authored] public Vector2 Pivot { get; set => Change(ref field, value); } = new(0.5f);

    /// <summary>How much larger it is than the room between its anchors: its size when they are one point.</summary>
    [Authored] public Vector2 SizeDelta { get; set => Change(ref field, value); } = new(100);

    /// <summary>From its anchors to its pivot.</summary>
    [Authored]
    public Vector2 AnchoredPosition
    {
        get => LocalPosition.XY() - AnchorIn(ParentRect);
        set => LocalPosition = new Vector3(AnchorIn(ParentRect) + value, LocalPosition.Z);
    }

    /// <summary>From the lower anchor to its lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - SizeDelta * Pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the upper anchor to its upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + SizeDelta * (Vector2.One - Pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>The rectangle about its own place.</summary>
    public Rect Rect => RectIn(ParentRect);

    private Rect ParentRect => Parent is RectTransform parent ? parent.Rect : default;

    /// <summary>Gives it a size, whatever its anchors are.</summary>
    public void SetSize(Vector2 size) => SizeDelta = size - ParentRect.Size * (AnchorMax - AnchorMin);

    /// <summary>
    /// Where a point of the screen lies on it, from its own place. Null when the camera cannot see its plane there.
    /// Without a camera the screen is the world.
    /// </summary>
    public Vector2? PointAt(Vector2 screen, Camera? camera)
    {
        if (camera == null) return InverseTransformPoint(new Vector3(screen, 0)).XY();
        var ray = camera.ScreenRay(screen);
        var (origin, direction) = (InverseTransformPoint(ray.Origin), InverseTransformVector(ray.Direction));
        if (MathF.Abs(direction.Z) < 1e-9f) return null;
        float distance = -origin.Z / direction.Z;
        return distance < 0 ? null : (origin + direction * distance).XY();
    }

    /// <summary>Gives an object a rectangle if it has none yet.</summary>
    internal static void Ensure(SceneObject target)
    {
        if (target.Transform is not RectTransform) target.AddComponent<RectTransform>();
    }

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + SizeDelta * Pivot;
    }

    private void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        var parent = ParentRect;
        var (anchor, rect) = (AnchorIn(parent), RectIn(parent));
        field = value;
        Follow(anchor, AnchorIn(parent), rect, RectIn(parent));
    }

    /// <summary>Keeps its distance to its anchors, and lets the rectangles on it keep theirs.</summary>
    private void Follow(Vector2 anchorBefore, Vector2 anchor, Rect before, Rect now)
    {
        LocalPosition += new Vector3(anchor - anchorBefore, 0);
        if (before == now) return;
        foreach (var child in Children)
            if (child is RectTransform rect) rect.Follow(rect.AnchorIn(before), rect.AnchorIn(now), rect.RectIn(before), rect.RectIn(now));
    }

    private Vector2 AnchorIn(Rect parent) => parent.Position + parent.Size * (AnchorMin + (AnchorMax - AnchorMin) * Pivot);

    private Rect RectIn(Rect parent)
    {
        var size = parent.Size * (AnchorMax - AnchorMin) + SizeDelta;
        return new Rect(-Pivot.X * size.X, -Pivot.Y * size.Y, size.X, size.Y);
    }
}
