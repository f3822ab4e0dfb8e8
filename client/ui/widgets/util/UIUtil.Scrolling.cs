using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Scrolls the content of scroll views.
public static partial class UIUtil
{
    private const float Strength = 13;

    /// <summary>Moves the content by an offset immediately, but not beyond its ends.</summary>
    public static void SpringInView(ScrollView scrollView, Vector3 localOffset)
    {
        scrollView.MoveRelative(localOffset);
        if (scrollView.StopsAtEnds) scrollView.RestrictWithinBounds(true);
    }

    /// <summary>Scrolls the content smoothly until the target is in view.</summary>
    public static void SpringInView(ScrollView scrollView, Transform target)
    {
        var bounds = WidgetMath.CalculateRelativeWidgetBounds(scrollView.panel.Transform, target);
        SpringPosInView(scrollView, scrollView.Transform.LocalPosition + scrollView.panel.CalculateConstrainOffset(bounds.Min.XY(), bounds.Max.XY()));
    }

    public static void SpringPosInView(ScrollView scrollView, Vector3 position) => SpringPanel.Begin(scrollView.SceneObject, position, Strength);

    /// <summary>Scrolls the content until the target is at one side of the view.</summary>
    /// <param name="withinPanel">True to stop at the ends of the content.</param>
    /// <param name="onFinished">Called at the end of a smooth scroll.</param>
    public static void SpringInView(ScrollView scrollView, Transform target, WidgetPivot pivot, bool withinPanel, Action? onFinished, bool animationMode)
    {
        var targetBounds = GetTargetBounds(scrollView.panel.Transform, target);
        var view = GetScrollViewBounds(scrollView);
        var side = pivot.Offset() - new Vector2(0.5f);
        Vector3 center = targetBounds.Center, size = targetBounds.Size;
        if (scrollView.movement == ScrollMovement.Horizontal)
        {
            size.X = view.Size.X;
            center.X += side.X * 2 * (view.Extents.X - targetBounds.Extents.X);
        }
        if (scrollView.movement == ScrollMovement.Vertical)
        {
            size.Y = view.Size.Y;
            center.Y += side.Y * -2 * (view.Extents.Y - targetBounds.Extents.Y);
        }
        var wanted = new Bounds(center, size);
        var place = scrollView.Transform.LocalPosition;
        var to = place + new Vector3(WidgetMath.ConstrainRect(wanted.Min.XY(), wanted.Max.XY(), view.Min.XY(), view.Max.XY()), 0);
        if (withinPanel) to = Limit(scrollView, view, to);

        if (!animationMode) scrollView.MoveRelative(to - place);
        else SpringPanel.Begin(scrollView.SceneObject, to, Strength).onFinished = onFinished == null ? null : () => onFinished();
    }

    /// <summary>
    /// Returns the bounds of all widgets of a target in the coordinates of another object, without that object's own position.
    /// </summary>
    public static Bounds GetTargetBounds(Transform relativeTo, Transform target)
    {
        var bounds = WidgetMath.CalculateAbsoluteWidgetBounds(target);
        return BoundsFrom(relativeTo, bounds.Center, bounds.Min);
    }

    /// <summary>Returns the visible area of a scroll view in the same coordinates as <see cref="GetTargetBounds"/>.</summary>
    public static Bounds GetScrollViewBounds(ScrollView scrollView)
    {
        var corners = scrollView.panel.worldCorners;
        return BoundsFrom(scrollView.Transform, (corners[0] + corners[2]) / 2, corners[0]);
    }

    private static Bounds BoundsFrom(Transform relativeTo, Vector3 worldCenter, Vector3 worldMin)
    {
        Vector3 center = relativeTo.InverseTransformVector(worldCenter), min = relativeTo.InverseTransformVector(worldMin);
        return new Bounds(center, new Vector3(MathF.Abs(min.X - center.X) * 2, MathF.Abs(min.Y - center.Y) * 2, 0));
    }

    private static Vector3 Limit(ScrollView scrollView, Bounds view, Vector3 to)
    {
        var content = scrollView.bounds;
        var inside = view.Extents.XY() - scrollView.panel.EdgeFade;
        if (content.Extents.X > view.Extents.X) to.X = Math.Clamp(to.X, -(content.Max.X - inside.X), -(content.Min.X + inside.X));
        if (content.Extents.Y > view.Extents.Y) to.Y = Math.Clamp(to.Y, content.Min.Y + inside.Y, content.Max.Y - inside.Y);
        return to;
    }
}
