using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Measures widgets, and has helper methods for their containers.</summary>
public static class WidgetMath
{
    /// <summary>
    /// The bounding box of all widgets on an object and below it, relative to another object. Without widgets, it is empty and lies
    /// at 0.
    /// </summary>
    /// <param name="considerInactive">Whether inactive objects are included.</param>
    public static Bounds CalculateRelativeWidgetBounds(Transform? relativeTo, Transform? content, bool considerInactive = false, bool considerChildren = true)
    {
        if (relativeTo == null || content == null) return default;
        return Measure(content, considerInactive, relativeTo.WorldToLocal, considerChildren) ?? default;
    }

    public static Bounds CalculateRelativeWidgetBounds(Transform? content, bool considerInactive = false) =>
        CalculateRelativeWidgetBounds(content, content, considerInactive);

    /// <summary>The same box in world coordinates. Without widgets, it lies at the object's position.</summary>
    public static Bounds CalculateAbsoluteWidgetBounds(Transform? content, bool considerInactive = false)
    {
        if (content == null) return default;
        return Measure(content, considerInactive, Matrix4x4.Identity, considerChildren: true) ?? new Bounds(content.Position, Vector3.Zero);
    }

    /// <summary>Enlarges a box, given by two corners, by the widgets on an object and below it.</summary>
    /// <param name="isRoot">Whether a panel on the object itself is ignored instead of limiting its content.</param>
    /// <param name="isSet">Set to true when there was any widget.</param>
    public static void AddWidgetBounds(
        Transform? content, bool considerInactive, bool isRoot, ref Matrix4x4 toLocal, ref Vector3 min, ref Vector3 max, ref bool isSet, bool considerChildren)
    {
        if (content == null || !considerInactive && !content.SceneObject.ActiveInHierarchy) return;
        if (!isRoot && content.GetComponent<Panel>() is { } panel)
        {
            if (!panel.Enabled) return;
            if (panel.Clips)
            {
                // Scrolled content counts only as far as its panel shows it.
                Add(panel.worldCorners, ref toLocal, ref min, ref max, ref isSet);
                return;
            }
        }
        if (content.GetComponent<Widget>() is { Enabled: true } widget)
        {
            Add(widget.worldCorners, ref toLocal, ref min, ref max, ref isSet);
            if (!considerChildren) return;
        }
        // A loop by index: an enumerator would allocate in every frame of a scrolling list.
        for (int i = 0; i < content.ChildCount; i++)
            AddWidgetBounds(content.GetChild(i), considerInactive, false, ref toLocal, ref min, ref max, ref isSet, true);

        static void Add(Vector3[] corners, ref Matrix4x4 toLocal, ref Vector3 min, ref Vector3 max, ref bool isSet)
        {
            isSet = true;
            foreach (var corner in corners)
            {
                var place = Vector3.Transform(corner, toLocal);
                (min, max) = (Vector3.Min(min, place), Vector3.Max(max, place));
            }
        }
    }

    private static Bounds? Measure(Transform content, bool considerInactive, Matrix4x4 toLocal, bool considerChildren)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        bool isSet = false;
        AddWidgetBounds(content, considerInactive, true, ref toLocal, ref min, ref max, ref isSet, considerChildren);
        if (!isSet) return null;
        var bounds = new Bounds();
        bounds.SetMinMax(min, max);
        return bounds;
    }

    /// <summary>The offset that moves a rectangle into an area. A rectangle larger than the area only has to cover it.</summary>
    public static Vector2 ConstrainRect(Vector2 minRect, Vector2 maxRect, Vector2 minArea, Vector2 maxArea)
    {
        var excess = Vector2.Max(maxRect - minRect - (maxArea - minArea), Vector2.Zero);
        minArea -= excess;
        maxArea += excess;
        var step = Vector2.Max(minArea - minRect, Vector2.Zero);
        return step - Vector2.Max(maxRect - maxArea, Vector2.Zero);
    }

    /// <summary>The share of the distance that a spring covers in a time, independent of the frame rate.</summary>
    public static float SpringLerp(float strength, float deltaTime) => 1 - MathF.Exp(-strength * deltaTime);

    /// <summary>Reduces a velocity, in units a second, and returns the distance covered meanwhile.</summary>
    public static Vector3 SpringDampen(ref Vector3 velocity, float strength, float deltaTime)
    {
        float left = MathF.Exp(-strength * deltaTime);
        var way = strength < 1e-4f ? velocity * deltaTime : velocity * ((1 - left) / strength);
        velocity *= left;
        return way;
    }

    /// <summary>Copies a template, or creates an object, as a child on the parent's layer.</summary>
    public static SceneObject AddChild(SceneObject parent, SceneObject? template = null)
    {
        var child = template == null ? new SceneObject() : EngineObject.Copy(template);
        AddChildWithoutCreate(parent, child);
        return child;
    }

    /// <summary>Makes an existing object a child on the parent's layer, at the parent's position.</summary>
    public static void AddChildWithoutCreate(SceneObject? parent, SceneObject? child)
    {
        if (parent == null || child == null) return;
        child.Transform.SetParent(parent.Transform, keepWorldPlacement: false);
        child.Transform.LocalPosition = Vector3.Zero;
        child.Transform.LocalRotation = Quaternion.Identity;
        child.Transform.LocalScale = Vector3.One;
        child.Layer = parent.Layer;
    }
}
