using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Whether what was loaded took the place of what was there, or came beside it, as a battle does.</summary>
public enum SceneLoadMode { Replacing, Adding }

/// <summary>The loaded scenes: all root objects, and what is found among them.</summary>
public static class Scenes
{
    private static readonly List<Transform> _roots = [];
    private static readonly HashSet<SceneObject> _kept = [];
    private static string? _next;

    /// <summary>The scene that was loaded last.</summary>
    public static string Current { get; private set; } = "";

    /// <summary>Told, with the scene's name, after its objects began to live.</summary>
    public static event Action<string, SceneLoadMode>? Loaded;

    /// <summary>Makes the objects of a scene by its name: those under the template "Scenes/" + name.</summary>
    public static Action<string> Builder { get; set; } = static name =>
    {
        if (BuiltInAssets.Load<SceneObject>("Scenes/" + name) is { } scene) Copying.CopyScene(scene);
        else Log.Error($"there is no scene '{name}'");
    };

    public static IReadOnlyList<Transform> Roots => _roots;

    /// <summary>Loads a scene in place of the present one, after this frame's destruction.</summary>
    public static void Load(string name) => _next = name;

    /// <summary>The first active object of this name, or at this path, searched from the roots down.</summary>
    public static SceneObject? Find(string nameOrPath)
    {
        int slash = nameOrPath.IndexOf('/');
        if (slash == 0) return Find(nameOrPath[1..]);
        string first = slash < 0 ? nameOrPath : nameOrPath[..slash];
        foreach (var root in _roots)
            if (FindIn(root, first, slash < 0 ? null : nameOrPath[(slash + 1)..]) is { } found) return found;
        return null;
    }

    /// <summary>The first component of a type, or with an interface, on any active object.</summary>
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

    /// <summary>A root got another kind of transform.</summary>
    internal static void ReplaceRoot(Transform old, Transform root)
    {
        if (_roots.IndexOf(old) is >= 0 and var index) _roots[index] = root;
    }

    internal static void RemoveRoot(SceneObject root)
    {
        _kept.Remove(root);
        // From the end: what goes soon came late.
        for (int i = _roots.Count - 1; i >= 0; i--)
            if (ReferenceEquals(_roots[i], root.Transform))
            {
                _roots.RemoveAt(i);
                return;
            }
    }

    /// <summary>Called once a frame, after destruction.</summary>
    internal static void LoadWaiting()
    {
        if (_next == null) return;
        Current = _next;
        _next = null;
        Clear(keep: true);
        Guarded.Call(Builder, Current);
        Guarded.Call(Loaded, Current, static (listener, scene) => listener(scene, SceneLoadMode.Replacing));
    }

    /// <summary>Destroys all objects, at once, or all but those kept across scenes.</summary>
    internal static void Clear(bool keep)
    {
        foreach (var root in _roots.ToArray())
            if (!keep || !_kept.Contains(root.SceneObject)) root.SceneObject.DestroyNow();
        Lightmaps.Clear();
    }
}
