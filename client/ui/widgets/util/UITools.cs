using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Helper methods for screens, mostly for adding, removing and activating scene objects.</summary>
public static partial class UITools
{
    /// <summary>Returns a time as hours, minutes and seconds, without whole days.</summary>
    public static string SecondsToHMS(float seconds)
    {
        var time = TimeSpan.FromSeconds(seconds);
        return $"{time.Hours:D2}:{time.Minutes:D2}:{time.Seconds:D2}";
    }

    public static void SetActiveVirtual(SceneObject sceneObject, bool show)
    {
        if (sceneObject.ActiveSelf != show) sceneObject.SetActive(show);
    }

    public static void SetActiveVirtual(Transform transform, bool show) => SetActiveVirtual(transform.SceneObject, show);

    public static void SetGameActive(SceneObject? sceneObject, bool active)
    {
        if (sceneObject != null) SetActiveVirtual(sceneObject, active);
    }

    public static void SetAllChildInActive(Transform parent, string? exceptName = null)
    {
        foreach (var child in GetAllChild(parent))
            if (child.Name != exceptName) SetGameActive(child.SceneObject, false);
    }

    /// <summary>Destroys all children at the end of the frame.</summary>
    public static void ClearAllChild(Transform parent, string? exceptName = null)
    {
        foreach (var child in GetAllChild(parent))
            if (child.Name != exceptName) child.SceneObject.Destroy();
    }

    public static Transform[] GetAllChild(Transform transform) => [.. transform.Children];

    /// <summary>Adds a copy of a template, or the object itself, to a parent and activates it.</summary>
    public static SceneObject? AddChild(Transform? parent, EngineObject template, bool isNeedClone)
    {
        if ((isNeedClone ? EngineObject.Copy(template) : template) is not SceneObject child) return null;
        if (parent != null)
        {
            child.Transform.SetParent(parent);
            child.Transform.Reset();
            child.Layer = parent.SceneObject.Layer;
        }
        SetActiveVirtual(child, true);
        return child;
    }

    /// <summary>Returns the path of an object: the names of all its parents, beginning with the topmost one, and its own name.</summary>
    public static string GetHierarchy(SceneObject? sceneObject)
    {
        var names = new List<string>();
        for (var at = sceneObject == null ? null : sceneObject.Transform; at != null; at = at.Parent) names.Add(at.Name);
        return string.Join('\\', names.AsEnumerable().Reverse());
    }

    public static Vector2 roundVec2(Vector2 v) => new(MathF.Round(v.X), MathF.Round(v.Y));

    /// <summary>Returns a random number. Both limits are included.</summary>
    public static int RandomRange(int min, int max) => min == max ? min : EngineRandom.Range(min, max + 1);

    /// <summary>Stretches a canvas element to the area between its anchors.</summary>
    public static void ReSetCanvasRect(RectTransform rect) =>
        rect.AnchoredPosition = rect.OffsetMin = rect.OffsetMax = Vector2.Zero;

    public static void ResetRectTransSize(RectTransform? rect, float width, float height)
    {
        if (rect == null) return;
        rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f);
        rect.SizeDelta = new Vector2(width, height);
    }

    public static void ResetRectTransScale(RectTransform? rect, float scale)
    {
        if (rect == null) return;
        rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f);
        rect.SizeDelta *= scale;
    }
}
