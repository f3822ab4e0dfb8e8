/*
 * Computes boxes around widgets, colliders and sprites in the coordinates of a chosen transform.
 * The NewCalculateRelativeWidgetBounds overloads pass on to WidgetMath, which measures widgets by
 * its own rules. The remaining methods work out corner points themselves, convert them with a
 * matrix and enclose the results. CalculateRelativeWidgetBounds and CalculateRelativeInnerBounds
 * expect widgets whose scale is their size, so their results must not be mixed with those of the
 * first group.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Calculations with the bounds of widgets and colliders.</summary>
public static partial class ExUiMath
{
    /// <summary>
    /// Scratch space shared by all calls. All four entries are rewritten before each use, and
    /// nothing may keep a reference to it or use it from a second thread.
    /// </summary>
    private static readonly Vector3[] mTemVect = new Vector3[4];

    /// <summary>The box around all widgets on an object and below it, in the coordinates of <paramref name="relativeTo"/>.</summary>
    public static Bounds NewCalculateRelativeWidgetBounds(Transform? relativeTo, Transform? content, bool considerInactive, bool considerChildren = true) =>
        WidgetMath.CalculateRelativeWidgetBounds(relativeTo, content, considerInactive, considerChildren);
    public static Bounds NewCalculateRelativeWidgetBounds(Transform? trans, bool considerInactive) =>
        NewCalculateRelativeWidgetBounds(trans, trans, considerInactive);
    public static Bounds NewCalculateRelativeWidgetBounds(Transform? root, Transform? child) => NewCalculateRelativeWidgetBounds(root, child, false);

    /// <summary>Extends the bounds by the widgets of an object and of its children.</summary>
    public static void NewCalculateRelativeWidgetBounds(
        Transform? content, bool considerInactive, bool isRoot, ref Matrix4x4 toLocal, ref Vector3 vMin, ref Vector3 vMax,
        ref bool isSet, bool considerChildren) =>
        WidgetMath.AddWidgetBounds(content, considerInactive, isRoot, ref toLocal, ref vMin, ref vMax, ref isSet, considerChildren);

    /// <summary>A box with the size of the child's collider around the position of <paramref name="root"/>.</summary>
    public static Bounds NewCalculateRelativeBoxColliderBounds(Transform root, Transform? child, bool considerInactive = false)
    {
        if (child == null || child.GetComponent<BoxCollider>() is not { } box) return default;
        // Only the collider's size is used, not its place. The corners lie around root's position
        // in world space, so in root's coordinates the box is centered on zero: extents of 50 by
        // 20 under an unrotated root of scale 2 give -25 to 25 and -10 to 10. Depth is left flat.
        Vector3 place = root.Position, half = box.Bounds.Extents;
        mTemVect[0] = new(place.X - half.X, place.Y + half.Y, place.Z);
        mTemVect[1] = new(place.X + half.X, place.Y - half.Y, place.Z);
        mTemVect[2] = new(place.X + half.X, place.Y + half.Y, place.Z);
        mTemVect[3] = new(place.X - half.X, place.Y - half.Y, place.Z);
        return BoxAround(mTemVect, root.WorldToLocal);
    }
    public static Bounds NewCalculateRelativeBoxColliderBounds(Transform trans) => NewCalculateRelativeBoxColliderBounds(trans, trans);
    public static Bounds NewCalculateRelativeBoxColliderBounds(Transform trans, bool considerInactive) => NewCalculateRelativeBoxColliderBounds(trans, trans);

    /// <summary>
    /// Returns the bounds of widgets whose size is stored in their scale: each counts as a square of size 1 at its pivot.
    /// </summary>
    public static Bounds CalculateRelativeWidgetBounds(Transform root, Transform child)
    {
        var widgets = child.GetComponentsInChildren<Widget>();
        if (widgets.Count == 0) return default;
        // The extremes are reversed so that the first corner replaces both. Without the check for
        // an empty list, they would be returned as an inside-out box.
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var widget in widgets)
        {
            // Converting root's own widget into root's coordinates would cancel the scale that
            // holds its size, so the parent's coordinates are used, or world coordinates if there
            // is no parent.
            var toLocal = widget.Transform != root ? root.WorldToLocal : root.Parent == null ? Matrix4x4.Identity : root.Parent.WorldToLocal;
            // The lower left corner of the unit square: a pivotOffset of (-0.5, 0.5) gives (-0.5,
            // -0.5), a square centered on the pivot.
            var low = new Vector3(widget.pivotOffset - Vector2.UnitY, 0);
            // All four corners are needed, because under a rotation any of them can be the
            // outermost.
            foreach (var corner in (ReadOnlySpan<Vector3>)[low, low + Vector3.UnitY, low + Vector3.UnitX, low + Vector3.One with { Z = 0 }])
            {
                var place = Vector3.Transform(widget.Transform.TransformPoint(corner), toLocal);
                (min, max) = (Vector3.Min(min, place), Vector3.Max(max, place));
            }
        }
        var bounds = new Bounds();
        bounds.SetMinMax(min, max);
        return bounds;
    }

    /// <summary>Returns the bounds of a sprite without its borders.</summary>
    public static Bounds CalculateRelativeInnerBounds(Transform root, SpriteWidget sprite)
    {
        if (sprite.type != SpriteType.NineSlice) return CalculateRelativeWidgetBounds(root, sprite.Transform);
        var border = sprite.border;
        var scale = sprite.Transform.LocalScale;
        // Turns the border into a fraction of the unit square: 20 at a scale of 200 becomes 0.1. X
        // and Z are taken off left and right, Y and W off bottom and top. A scale of zero skips
        // the division.
        if (scale.X != 0) (border.X, border.Z) = (border.X / scale.X, border.Z / scale.X);
        if (scale.Y != 0) (border.Y, border.W) = (border.Y / scale.Y, border.W / scale.Y);
        var low = sprite.pivotOffset - Vector2.UnitY;
        float left = low.X + border.X, right = low.X + 1 - border.Z, bottom = low.Y + border.Y, top = low.Y + 1 - border.W;
        Vector3[] corners = [new(left, bottom, 0), new(left, top, 0), new(right, top, 0), new(right, bottom, 0)];
        // With these matrices the left factor applies first: from the sprite to the world, then
        // into root.
        return BoxAround(corners, sprite.Transform.LocalToWorld * root.WorldToLocal);
    }

    private static Bounds BoxAround(ReadOnlySpan<Vector3> points, in Matrix4x4 matrix)
    {
        // Starts from the first point rather than an empty box, which would pull the origin into
        // the result. At least one point is therefore required.
        var bounds = new Bounds(Vector3.Transform(points[0], matrix), Vector3.Zero);
        foreach (var point in points[1..]) bounds.Encapsulate(Vector3.Transform(point, matrix));
        return bounds;
    }
}
