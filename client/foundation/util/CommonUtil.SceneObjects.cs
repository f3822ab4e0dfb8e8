using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using Drowsel.Util;

namespace Cinderhold;

// Finds, moves and removes scene objects.
public static partial class CommonUtil
{
    public static void ResetTransform(Transform? transform)
    {
        if (transform != null) transform.Reset();
    }

    /// <summary>Moves p to the position of t and makes it the parent of t, which keeps its place in the world.</summary>
    public static void SetParentToCurrentPosition(Transform t, Transform p)
    {
        p.SetParent(t.Parent, keepWorldPlacement: false);
        p.LocalPosition = t.LocalPosition;
        p.LocalRotation = t.LocalRotation;
        p.LocalScale = t.LocalScale;
        t.SetParent(p);
    }

    /// <summary>Finds the component on the object or its nearest parent.</summary>
    public static Component? FindInParent(Type type, SceneObject sceneObject)
    {
        for (var at = sceneObject.Transform; at != null; at = at.Parent)
            if (at.SceneObject.GetComponent(type) is { } found)
                return found;
        return null;
    }

    public static SceneObject? GetChildByName(SceneObject sceneObject, string name, bool recursive) =>
        GetChildByName(sceneObject.Transform, name, recursive)?.SceneObject;

    /// <summary>
    /// Finds the first child with this name. A recursive search visits all descendants of a child before the next child.
    /// </summary>
    public static Transform? GetChildByName(Transform transform, string name, bool recursive)
    {
        foreach (var child in transform.Children)
        {
            if (child.Name == name) return child;
            if (recursive && GetChildByName(child, name, true) is { } found) return found;
        }

        return null;
    }

    public static string GetSceneObjectFullPath(SceneObject sceneObject)
    {
        var path = sceneObject.Name;
        for (var at = sceneObject.Transform.Parent; at != null; at = at.Parent) path = at.Name + "/" + path;
        return path;
    }

    /// <summary>Takes a copy of a template from the pool; null when there is no such template.</summary>
    public static SceneObject? PoolAllocate(string templatePath, int preAllocateCount, Transform? newParent) =>
        ResourceFacade.instance.LoadTemplate(templatePath, prewarm: true) is { } template
            ? SceneObjectPool2.instance.Spawn(template, preAllocateCount, newParent: newParent)
            : null;

    /// <summary>Destroys all children. They are removed from their parent at once.</summary>
    public static void ClearChildren(Transform? transform)
    {
        if (transform == null) return;
        for (var i = transform.ChildCount - 1; i >= 0; i--)
        {
            var child = transform.GetChild(i);
            // Without its hidden parent, the child would be shown until the end of the frame.
            if (!child.SceneObject.ActiveInHierarchy) child.SceneObject.SetActive(false);
            child.SetParent(null);
            child.SceneObject.Destroy();
        }
    }

    public static void SetSceneObjectLayer(SceneObject sceneObject, int layer)
    {
        sceneObject.Layer = layer;
        foreach (var child in sceneObject.Transform.Children) SetSceneObjectLayer(child.SceneObject, layer);
    }

    /// <summary>Whether an object was destroyed.</summary>
    public static bool LogIsNull(EngineObject engineObject, string name) => engineObject.IsDestroyed;

    /// <summary>Always true in the released game, which does not examine its call stack.</summary>
    public static bool IsInMethodCallStack(string methodName) => true;

    /// <summary>A function for developers, without effect in the released game.</summary>
    public static void SetEditorApplicationPlaying(bool playing)
    {
    }
}
