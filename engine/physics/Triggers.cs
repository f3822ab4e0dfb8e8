using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>
/// Tells components when the flat collider on their object begins or ceases to overlap another one, if either is a trigger.
/// </summary>
internal static class Triggers
{
    private sealed class Watcher(Component component)
    {
        public readonly Component Component = component;
        public readonly List<Collider> Inside = [];
        public FlatCollider? Own;

        /// <summary>Set when the component has stopped running. The watcher is removed before the next step.</summary>
        public bool IsGone;
    }

    private readonly record struct Placed(Collider Collider, Vector2 Min, Vector2 Max);

    private static readonly List<Watcher> _watchers = [];
    private static readonly Dictionary<int, Watcher> _byId = [];
    private static readonly List<Collider> _met = [];

    // A forest has thousands of solid colliders that react to a few triggers. So each box is computed once a step, and solid
    // colliders are tested against triggers only.
    private static readonly List<Placed> _triggers = [], _solids = [];
    private static bool _areSolidsPlaced;

    public static void Add(Component component)
    {
        if (Watches(component)) _watchers.Add(_byId[component.Id] = new Watcher(component));
    }

    public static void Remove(Component component)
    {
        if (Watches(component) && _byId.Remove(component.Id, out var watcher)) watcher.IsGone = true;
    }

    public static void Clear()
    {
        _watchers.Clear();
        _byId.Clear();
    }

    /// <summary>Called after each fixed step.</summary>
    public static void Run()
    {
        if (_watchers.Count > _byId.Count) _watchers.RemoveAll(static watcher => watcher.IsGone);
        if (_watchers.Count == 0) return;
        PlaceAll(_triggers, isTrigger: true);
        for (int i = 0; i < _watchers.Count; i++)
        {
            var watcher = _watchers[i];
            if (watcher.IsGone || _triggers.Count == 0 && watcher.Inside.Count == 0) continue;
            _met.Clear();
            if (watcher.Own == null) watcher.Own = watcher.Component.GetComponent<FlatCollider>();
            if (watcher.Own is { IsRunning: true } own) FindMet(own);
            if (_met.Count > 0 || watcher.Inside.Count > 0) Tell(watcher);
        }
        _triggers.Clear();
        _solids.Clear();
        _areSolidsPlaced = false;
    }

    // The callbacks may destroy and create other objects.
    private static void Tell(Watcher watcher)
    {
        for (int at = watcher.Inside.Count - 1; at >= 0; at--)
        {
            var left = watcher.Inside[at];
            if (_met.Contains(left)) continue;
            watcher.Inside.RemoveAt(at);
            if (left != null && watcher.Component.IsRunning) watcher.Component.Call(Hook.TriggerLeft, left);
        }
        foreach (var met in _met)
        {
            if (watcher.Inside.Contains(met) || met == null || !watcher.Component.IsRunning) continue;
            watcher.Inside.Add(met);
            watcher.Component.Call(Hook.TriggerEntered, met);
        }
    }

    private static bool Watches(Component component) => component.Has(Hook.TriggerEntered) || component.Has(Hook.TriggerLeft);

    private static void FindMet(Collider own)
    {
        var place = Place(own);
        FindMet(place, _triggers);
        if (!own.IsTrigger) return;
        if (!_areSolidsPlaced) PlaceAll(_solids, isTrigger: false);
        _areSolidsPlaced = true;
        FindMet(place, _solids);
    }

    private static void FindMet(Placed own, List<Placed> others)
    {
        foreach (var (other, min, max) in CollectionsMarshal.AsSpan(others))
            if (own.Min.X <= max.X && min.X <= own.Max.X && own.Min.Y <= max.Y && min.Y <= own.Max.Y
                && other.IsRunning && !ReferenceEquals(other.SceneObject, own.Collider.SceneObject)) _met.Add(other);
    }

    private static void PlaceAll(List<Placed> places, bool isTrigger)
    {
        var running = Collider.Running;
        for (int i = 0; i < running.Count; i++)
            if (running[i] is FlatCollider flat && flat.IsTrigger == isTrigger) places.Add(Place(flat));
    }

    private static Placed Place(Collider collider)
    {
        var bounds = collider.Bounds;
        return new Placed(collider, bounds.Min.XY(), bounds.Max.XY());
    }
}
