using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Measures of widgets, and small services that their containers share.</summary>
public static class WidgetMath
{
    /// <summary>The box around all widgets of an object and below, as another object sees them. An empty one lies at 0.</summary>
    /// <param name="considerInactive">Counts what is switched off, too.</param>
    public static Bounds CalculateRelativeWidgetBounds(Transform? relativeTo, Transform? content, bool considerInactive = false, bool considerChildren = true)
    {
        if (relativeTo == null || content == null) return default;
        return Measure(content, considerInactive, relativeTo.WorldToLocal, considerChildren) ?? default;
    }

    public static Bounds CalculateRelativeWidgetBounds(Transform? content, bool considerInactive = false) =>
        CalculateRelativeWidgetBounds(content, content, considerInactive);

    /// <summary>The same box in the world. Without any widget it is the object's place.</summary>
    public static Bounds CalculateAbsoluteWidgetBounds(Transform? content, bool considerInactive = false)
    {
        if (content == null) return default;
        return Measure(content, considerInactive, Matrix4x4.Identity, considerChildren: true) ?? new Bounds(content.Position, Vector3.Zero);
    }

    /// <summary>Widens a box, given by two corners, by the widgets of an object and below.</summary>
    /// <param name="isRoot">A panel on the object itself does not cut off what is below it.</param>
    /// <param name="isSet">Becomes true when there was any widget.</param>
    public static void AddWidgetBounds(
        Transform? content, bool considerInactive, bool isRoot, ref Matrix4x4 toLocal, ref Vector3 min, ref Vector3 max, ref bool isSet, bool considerChildren)
    {
        if (content == null || !considerInactive && !content.SceneObject.ActiveInHierarchy) return;
        if (!isRoot && content.GetComponent<Panel>() is { } panel)
        {
            if (!panel.Enabled) return;
            if (panel.Clips)
            {
                // What scrolls in it is no larger than what is seen of it.
                Add(panel.worldCorners, ref toLocal, ref min, ref max, ref isSet);
                return;
            }
        }
        if (content.GetComponent<Widget>() is { Enabled: true } widget)
        {
            Add(widget.worldCorners, ref toLocal, ref min, ref max, ref isSet);
            if (!considerChildren) return;
        }
        // By index: a scroll view measures in every frame of a fling, and an enumerator would be garbage.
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

    /// <summary>
    /// The step that moves a rectangle into an area. One that is larger than the area only has to cover it.
    /// </summary>
    public static Vector2 ConstrainRect(Vector2 minRect, Vector2 maxRect, Vector2 minArea, Vector2 maxArea)
    {
        var excess = Vector2.Max(maxRect - minRect - (maxArea - minArea), Vector2.Zero);
        minArea -= excess;
        maxArea += excess;
        var step = Vector2.Max(minArea - minRect, Vector2.Zero);
        return step - Vector2.Max(maxRect - maxArea, Vector2.Zero);
    }

    /// <summary>The part of the way that a spring goes in a time: alike at any frame rate.</summary>
    public static float SpringLerp(float strength, float deltaTime) => 1 - MathF.Exp(-strength * deltaTime);

    /// <summary>Slows a speed (in units a second) and returns the way that was gone meanwhile.</summary>
    public static Vector3 SpringDampen(ref Vector3 velocity, float strength, float deltaTime)
    {
        float left = MathF.Exp(-strength * deltaTime);
        var way = strength < 1e-4f ? velocity * deltaTime : velocity * ((1 - left) / strength);
        velocity *= left;
        return way;
    }

    /// <summary>Makes a copy of a template, or a new object, at the place of its parent and on its layer.</summary>
    public static SceneObject AddChild(SceneObject parent, SceneObject? template = null)
    {
        var child = template == null ? new SceneObject() : EngineObject.Copy(template);
        AddChildWithoutCreate(parent, child);
        return child;
    }

    /// <summary>Puts an object that is there already at the place of its new parent, and on its layer.</summary>
    public static void AddChildWithoutCreate(SceneObject? parent, SceneObject? child)
    {
        if (parent == null || child == null) return;
        child.Transform.SetParent(parent.Transform, keepWorldPlacement: false);
        (child.Transform.LocalPosition, child.Transform.LocalRotation, child.Transform.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        child.Layer = parent.Layer;
    }
}
