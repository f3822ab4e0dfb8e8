using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// The components at the moment when a loop over them begins, since their callbacks may add, move or destroy components. Can be
/// enumerated only once.
/// </summary>
internal ref struct Snapshot
{
    // Pools switch hundreds of objects in a frame, so all snapshots share one list. A nested snapshot lies above the outer one.
    private static readonly List<Component> _stack = [];

    private readonly int _first, _end;
    private int _at;

    private Snapshot(int first)
    {
        _first = first;
        _at = first - 1;
        _end = _stack.Count;
    }

    public static Snapshot Of(IReadOnlyList<Component> components)
    {
        int first = _stack.Count;
        Push(components);
        return new Snapshot(first);
    }

    /// <summary>The components of an object and its descendants, depth first.</summary>
    public static Snapshot OfTree(SceneObject root, bool includeInactive)
    {
        int first = _stack.Count;
        PushTree(root, includeInactive);
        return new Snapshot(first);
    }

    public readonly Snapshot GetEnumerator() => this;
    public readonly Component Current => _stack[_at];
    public bool MoveNext() => ++_at < _end;
    public readonly void Dispose() => _stack.RemoveRange(_first, _end - _first);

    private static void Push(IReadOnlyList<Component> components)
    {
        for (int i = 0; i < components.Count; i++) _stack.Add(components[i]);
    }

    private static void PushTree(SceneObject at, bool includeInactive)
    {
        Push(at.Components);
        for (int i = 0; i < at.Transform.ChildCount; i++)
            if (at.Transform.GetChild(i).SceneObject is var child && (includeInactive || child.ActiveSelf)) PushTree(child, includeInactive);
    }
}
