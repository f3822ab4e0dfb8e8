using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// Tells components when a flat collider comes to overlap the one beside them, or leaves it, if either is a trigger.
/// </summary>
internal static class Triggers
{
    private sealed class Watcher(Component component)
    {
        public readonly Component Component = component;
        public readonly List<Collider> Inside = [];
    }

    private static readonly List<Watcher> _watchers = [];
    private static readonly List<Collider> _met = [];

    public static void Add(Component component)
    {
        if (Watches(component)) _watchers.Add(new Watcher(component));
    }

    public static void Remove(Component component)
    {
        if (!Watches(component)) return;
        for (int i = _watchers.Count - 1; i >= 0; i--)
            if (ReferenceEquals(_watchers[i].Component, component)) _watchers.RemoveAt(i);
    }

    public static void Clear() => _watchers.Clear();

    /// <summary>Called after each fixed step.</summary>
    public static void Run()
    {
        for (int i = 0; i < _watchers.Count; i++)
        {
            var watcher = _watchers[i];
            _met.Clear();
            if (watcher.Component.GetComponent<FlatCollider>() is { IsRunning: true } own) FindMet(own);

            // Listeners may destroy and create others: both lists are walked from their ends.
            for (int at = watcher.Inside.Count - 1; at >= 0; at--)
            {
                var left = watcher.Inside[at];
                if (_met.Contains(left)) continue;
                watcher.Inside.RemoveAt(at);
                if (left != null && watcher.Component.IsRunning) watcher.Component.Call(Hook.TriggerLeft, left);
            }
            foreach (var met in _met.ToArray())
            {
                if (watcher.Inside.Contains(met) || met == null || !watcher.Component.IsRunning) continue;
                watcher.Inside.Add(met);
                watcher.Component.Call(Hook.TriggerEntered, met);
            }
        }
    }

    private static bool Watches(Component component) => component.Has(Hook.TriggerEntered) || component.Has(Hook.TriggerLeft);

    private static void FindMet(Collider own)
    {
        var bounds = own.Bounds;
        foreach (var other in Collider.Running)
        {
            if (other is not FlatCollider || ReferenceEquals(other.SceneObject, own.SceneObject) || !own.IsTrigger && !other.IsTrigger) continue;
            var theirs = other.Bounds;
            if (bounds.Min.X <= theirs.Max.X && theirs.Min.X <= bounds.Max.X && bounds.Min.Y <= theirs.Max.Y && theirs.Min.Y <= bounds.Max.Y) _met.Add(other);
        }
    }
}
