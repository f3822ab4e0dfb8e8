using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>An object in the scene: a name, a transform, children, and the components that define what it does.</summary>
public sealed class SceneObject : EngineObject
{
    private readonly List<Component> _components = [];
    private bool _active = true;

    public SceneObject(string name = "SceneObject", bool active = true) : this(name, active, isTemplate: false, typeof(Transform))
    {
    }

    /// <param name="transform">The type of the object's transform; canvas elements have a <see cref="RectTransform"/>.</param>
    internal SceneObject(string name, bool active, bool isTemplate, Type transform)
    {
        Name = name;
        _active = active;
        IsTemplate = isTemplate;
        Transform = (Transform)Make(transform);
        Transform.SceneObject = this;
        _components.Add(Transform);
        if (!isTemplate) Scenes.AddRoot(this);
        ActiveInHierarchy = active && !isTemplate;
        Transform.UpdateRunning();
    }

    /// <summary>
    /// Creates the bare copy of an object: inactive, in no scene, without children and without components except the transform.
    /// </summary>
    internal SceneObject(SceneObject original)
    {
        Name = original.Name;
        Layer = original.Layer;
        _active = original._active;
        Transform = (Transform)Make(original.Transform.GetType());
        Transform.SceneObject = this;
        _components.Add(Transform);
    }

    public Transform Transform { get; private set; }

    /// <summary>The number of the object's layer, by which cameras choose what to draw. The names are in <see cref="Layers"/>.</summary>
    public int Layer
    {
        get;
        set
        {
            field = value;
            Transform?.TellWatchers(Stale.Look);
        }
    }

    /// <summary>Whether the object is a loaded template, which is never run, drawn or found. Only its copies are.</summary>
    public bool IsTemplate { get; }

    /// <summary>The object's own switch, regardless of its parents.</summary>
    public bool ActiveSelf => _active;

    /// <summary>Whether the object and all its parents are active.</summary>
    public bool ActiveInHierarchy { get; private set; }

    // Templates are never active in the hierarchy, so a search in a template goes by the objects' own switches.
    private bool CountsAsActive => IsTemplate ? _active : ActiveInHierarchy;

    public IReadOnlyList<Component> Components => _components;

    public void SetActive(bool active)
    {
        if (_active == active) return;
        _active = active;
        UpdateActive();
    }

    public T AddComponent<T>() where T : Component, new() => (T)AddComponent(typeof(T));

    /// <summary>Adds a component. If the object is active, OnCreated has run when this method returns.</summary>
    public Component AddComponent(Type type)
    {
        var component = Attach(type);
        component.UpdateRunning();
        return component;
    }

    /// <summary>Adds a component without running OnCreated, since its fields are still to be set.</summary>
    internal Component Attach(Type type)
    {
        var component = Make(type);
        component.SceneObject = this;
        if (component is Transform transform) ReplaceTransform(transform);
        else _components.Add(component);
        return component;
    }

    public T? GetComponent<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found) return found;
        return null;
    }

    public Component? GetComponent(Type type)
    {
        foreach (var component in _components)
            if (type.IsInstanceOfType(component)) return component;
        return null;
    }

    /// <summary>Finds a component by the bare name of its type or of one of its base types.</summary>
    public Component? GetComponent(string typeName)
    {
        foreach (var component in _components)
            for (var type = component.GetType(); type != typeof(Component) && type != null; type = type.BaseType)
                if (type.Name == typeName || type.FullName == typeName) return component;
        return null;
    }

    public List<T> GetComponents<T>() where T : class
    {
        var found = new List<T>();
        foreach (var component in _components)
            if (component is T match) found.Add(match);
        return found;
    }

    /// <summary>Finds the nearest component of this type on the object and its parents.</summary>
    public T? GetComponentInParent<T>(bool includeInactive = false) where T : class
    {
        for (var at = Transform; at != null; at = at.Parent)
            if ((includeInactive || at.SceneObject.ActiveInHierarchy) && at.SceneObject.GetComponent<T>() is { } found) return found;
        return null;
    }

    /// <summary>Finds the first component of this type on the object and its descendants, depth first.</summary>
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !CountsAsActive) return null;
        if (GetComponent<T>() is { } own) return own;
        for (int i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i).SceneObject.GetComponentInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    public List<T> GetComponentsInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        GetComponentsInChildren(found, includeInactive);
        return found;
    }

    /// <summary>Adds the components found to the caller's list, which can be reused.</summary>
    public void GetComponentsInChildren<T>(List<T> found, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !CountsAsActive) return;
        foreach (var component in _components)
            if (component is T match) found.Add(match);
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).SceneObject.GetComponentsInChildren(found, includeInactive);
    }

    /// <summary>Calls a method by name on every component that has it. False when none has it.</summary>
    public bool Send(string method, object? argument = null)
    {
        bool heard = false;
        if (!ActiveInHierarchy) return false;
        foreach (var component in Snapshot.Of(_components))
        {
            if (component.IsDestroyed) continue;
            try
            {
                heard |= Methods.Call(component, method, argument);
            }
            catch (Exception exception)
            {
                heard = true;
                Log.Exception(exception, this);
            }
        }
        return heard;
    }

    /// <summary>Calls a method by name on the object, or on its nearest parent that has the method.</summary>
    public bool SendUp(string method, object? argument = null)
    {
        for (var at = Transform; at != null; at = at.Parent)
            if (at.SceneObject.Send(method, argument)) return true;
        return false;
    }

    /// <summary>Calls a method by name on the object and all its active descendants.</summary>
    public void SendDown(string method, object? argument = null)
    {
        Send(method, argument);
        foreach (var child in Snapshot.Of(Transform.Children))
            if (child.Transform.Parent == Transform && !child.SceneObject.IsDestroyed) child.SceneObject.SendDown(method, argument);
    }

    /// <summary>
    /// Finds the first active object of this name in the loaded scenes. A path such as "CameraContainer/LogicMainCamera" works as
    /// well.
    /// </summary>
    public static SceneObject? Find(string nameOrPath) => Scenes.Find(nameOrPath);

    /// <summary>Makes the object a root that stays when another scene is loaded.</summary>
    public void KeepAcrossScenes()
    {
        Transform.SetParent(null);
        Scenes.Keep(this);
    }

    /// <summary>Updates the activity of the object and its descendants after a parent was switched or changed.</summary>
    internal void UpdateActive()
    {
        bool active = _active && !IsTemplate && !IsDestroyed && (Transform.Parent is null || Transform.Parent.SceneObject.ActiveInHierarchy);
        if (active == ActiveInHierarchy) return;
        SetActiveInHierarchy(active);
        UpdateComponents();
    }

    /// <summary>Activates the roots of a scene together, so that each can find the others.</summary>
    internal static void Begin(ReadOnlySpan<SceneObject> roots)
    {
        foreach (var root in roots)
            if (root._active) root.SetActiveInHierarchy(true);
        foreach (var root in roots)
            if (root._active) root.UpdateComponents();
    }

    // The whole tree is switched before the first callback runs, since an OnCreated may look for other components.
    private void SetActiveInHierarchy(bool active)
    {
        ActiveInHierarchy = active;
        for (int i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i).SceneObject is { _active: true } child) child.SetActiveInHierarchy(active);
    }

    // Includes objects that a callback has moved elsewhere in the meantime. They were switched with the tree and still need their
    // callbacks.
    private void UpdateComponents()
    {
        foreach (var component in Snapshot.OfTree(this, includeInactive: false)) component.UpdateRunning();
    }

    internal void Remove(Component component)
    {
        if (component is Transform) throw new InvalidOperationException($"{Name}: a scene object cannot lose its transform");
        _components.Remove(component);
    }

    private protected override void OnDestroying()
    {
        // The object leaves its parent's list of children first, but keeps the reference to its parent during its last callbacks.
        Transform.LeaveSiblings();
        if (!IsTemplate)
        {
            Scenes.RemoveRoot(this);
            while (EndAll()) { } // a last callback may add new components or children
        }
        Transform.ForgetParent();
        MarkAll();
    }

    /// <summary>False when nothing was left to end. An object that a callback moves out of the tree stays alive.</summary>
    private bool EndAll()
    {
        bool any = false;
        foreach (var component in Snapshot.OfTree(this, includeInactive: true))
        {
            if (component.IsDoomed || !component.Transform.IsChildOf(Transform)) continue;
            any = component.SceneObject.IsDoomed = true;
            component.End();
        }
        return any;
    }

    private void MarkAll()
    {
        for (int i = 0; i < Transform.ChildCount; i++) Transform.GetChild(i).SceneObject.MarkAll();
        foreach (var component in _components) component.MarkDestroyed();
        MarkDestroyed();
        ActiveInHierarchy = false;
    }

    private void ReplaceTransform(Transform transform)
    {
        transform.TakeOver(Transform);
        _components[_components.IndexOf(Transform)] = transform;
        Scenes.ReplaceRoot(Transform, transform);
        Transform.MarkDestroyed();
        Transform = transform;
    }

    private static Component Make(Type type) =>
        typeof(Component).IsAssignableFrom(type) && !type.IsAbstract
            ? (Component)Activator.CreateInstance(type, nonPublic: true)!
            : throw new ArgumentException($"{type} is no component that can be made");
}
