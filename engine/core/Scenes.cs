using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Whether a scene replaced the previous one or was added to it, as a battle is.</summary>
public enum SceneLoadMode { Replacing, Adding }

/// <summary>The loaded scenes: all root objects, and searches among them.</summary>
public static class Scenes
{
    private static readonly List<Transform> _roots = [];
    private static readonly HashSet<SceneObject> _kept = [];
    private static string? _next;

    /// <summary>The name of the scene that was loaded last.</summary>
    public static string Current { get; private set; } = "";

    /// <summary>Raised with the scene's name after its objects were activated.</summary>
    public static event Action<string, SceneLoadMode>? Loaded;

    /// <summary>Creates the objects of a scene by its name. By default these are the children of the template "Scenes/" + name.</summary>
    public static Action<string> Builder { get; set; } = static name =>
    {
        if (BuiltInAssets.Load<SceneObject>("Scenes/" + name) is { } scene) Copying.CopyScene(scene);
        else Log.Error($"there is no scene '{name}'");
    };

    public static IReadOnlyList<Transform> Roots => _roots;

    /// <summary>Replaces the current scene, after the destructions at the end of this frame.</summary>
    public static void Load(string name) => _next = name;

    /// <summary>Finds the first active object of this name or path, searching from the roots down.</summary>
    public static SceneObject? Find(string nameOrPath)
    {
        int slash = nameOrPath.IndexOf('/');
        if (slash == 0) return Find(nameOrPath[1..]);
        string first = slash < 0 ? nameOrPath : nameOrPath[..slash];
        foreach (var root in _roots)
            if (FindIn(root, first, slash < 0 ? null : nameOrPath[(slash + 1)..]) is { } found) return found;
        return null;
    }

    /// <summary>Finds the first component of a type or interface on any active object.</summary>
    public static T? FindFirst<T>(bool includeInactive = false) where T : class
    {
        foreach (var root in _roots)
            if (root.SceneObject.GetComponentInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    public static List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in _roots) root.SceneObject.GetComponentsInChildren(found, includeInactive);
        return found;
    }

    private static SceneObject? FindIn(Transform at, string name, string? rest)
    {
        if (!at.SceneObject.ActiveInHierarchy) return null;
        if (at.Name == name)
        {
            if (rest == null) return at.SceneObject;
            if (at.Find(rest) is { } part && part.SceneObject.ActiveInHierarchy) return part.SceneObject;
        }
        foreach (var child in at.Children)
            if (FindIn(child, name, rest) is { } found) return found;
        return null;
    }

    internal static void Keep(SceneObject root) => _kept.Add(root);
    internal static void AddRoot(SceneObject root) => _roots.Add(root.Transform);
    internal static List<Transform> RootTransforms() => [.. _roots];

    internal static void SetRootOrder(List<Transform> roots)
    {
        _roots.Clear();
        _roots.AddRange(roots);
    }

    /// <summary>Called when a root's transform was replaced by one of another type.</summary>
    internal static void ReplaceRoot(Transform old, Transform root)
    {
        if (_roots.IndexOf(old) is >= 0 and var index) _roots[index] = root;
    }

    internal static void RemoveRoot(SceneObject root)
    {
        _kept.Remove(root);
        // Searches from the end, since short-lived objects were usually added last.
        for (int i = _roots.Count - 1; i >= 0; i--)
            if (ReferenceEquals(_roots[i], root.Transform))
            {
                _roots.RemoveAt(i);
                return;
            }
    }

    /// <summary>Loads the requested scene. Called once a frame, after the destructions.</summary>
    internal static void LoadWaiting()
    {
        if (_next == null) return;
        Current = _next;
        _next = null;
        Clear(keep: true);
        Guarded.Call(Builder, Current);
        Guarded.Call(Loaded, Current, static (listener, scene) => listener(scene, SceneLoadMode.Replacing));
    }

    /// <summary>Destroys all objects at once; objects that are kept across scenes can be spared.</summary>
    internal static void Clear(bool keep)
    {
        foreach (var root in _roots.ToArray())
            if (!keep || !_kept.Contains(root.SceneObject)) root.SceneObject.DestroyNow();
        Lightmaps.Clear();
    }
}
