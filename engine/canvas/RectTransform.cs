using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The rectangle of a canvas element. It is attached to anchors in its parent's rectangle and is resized with it.</summary>
public class RectTransform : Transform
{
    /// <summary>The anchors, as shares of the parent's rectangle. Two different anchors stretch the rectangle.</summary>
    [Authored] public Vector2 AnchorMin { get; set => Change(ref field, value); } = new(0.5f);
    [Authored] public Vector2 AnchorMax { get; set => Change(ref field, value); } = new(0.5f);

    /// <summary>The point of the rectangle, as a share of its size, that lies at the transform's position.</summary>
    [Authored] public Vector2 Pivot { get; set => Change(ref field, value); } = new(0.5f);

    /// <summary>The rectangle's size minus the distance between its anchors.</summary>
    [Authored] public Vector2 SizeDelta { get; set => Change(ref field, value); } = new(100);

    /// <summary>The vector from the anchors to the pivot.</summary>
    [Authored]
    public Vector2 AnchoredPosition
    {
        get => LocalPosition.XY() - AnchorIn(ParentRect);
        set => LocalPosition = new Vector3(AnchorIn(ParentRect) + value, LocalPosition.Z);
    }

    /// <summary>The vector from the lower anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - SizeDelta * Pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The vector from the upper anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + SizeDelta * (Vector2.One - Pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>The rectangle relative to the transform's position.</summary>
    public Rect Rect => RectIn(ParentRect);

    private Rect ParentRect => Parent is RectTransform parent ? parent.Rect : default;

    /// <summary>Sets the size, whatever the anchors are.</summary>
    public void SetSize(Vector2 size) => SizeDelta = size - ParentRect.Size * (AnchorMax - AnchorMin);

    /// <summary>
    /// Converts a point of the screen to the rectangle's plane, relative to the transform's position. Returns null when the camera
    /// cannot see the plane there. Without a camera, screen coordinates are world coordinates.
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

    /// <summary>Replaces the transform of an object by a rectangle, if it has none yet.</summary>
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

    /// <summary>Moves the rectangle with its anchors, and the rectangles below with it.</summary>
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
