using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>The components with callbacks for when their object's renderer becomes visible or is about to be drawn.</summary>
internal static class DrawWatchers
{
    private sealed class Watcher(Component component)
    {
        public readonly Component Component = component;
        public bool WasSeen;
    }

    private static readonly List<Watcher> _watchers = [];

    public static void Add(Component component)
    {
        if (Watches(component)) _watchers.Add(new Watcher(component));
    }

    public static void Remove(Component component)
    {
        if (Watches(component)) Forget(component);
    }

    private static void Forget(Component component)
    {
        for (int i = 0; i < _watchers.Count; i++)
        {
            var watcher = _watchers[i];
            if (!ReferenceEquals(watcher.Component, component)) continue;
            _watchers.RemoveAt(i);
            if (watcher.WasSeen) component.Call(Hook.Unseen);
            return;
        }
    }

    private static bool Watches(Component component) => component.Has(Hook.Seen) || component.Has(Hook.Unseen) || component.Has(Hook.BeforeDraw);

    /// <summary>Calls the components whose renderer is in the next picture. Their changes still take effect in that picture.</summary>
    public static void TellBeforeDraw(in Frustum frustum, int layers)
    {
        for (int i = 0; i < _watchers.Count; i++)
            if (_watchers[i].Component is var component && component.Has(Hook.BeforeDraw)
                && component.GetComponent<Renderer>() is { } renderer && renderer.IsIn(frustum, layers))
                component.Call(Hook.BeforeDraw);
    }

    public static void TellSeen()
    {
        for (int i = 0; i < _watchers.Count; i++)
        {
            var watcher = _watchers[i];
            bool seen = watcher.Component.GetComponent<Renderer>() is { IsVisible: true };
            if (seen == watcher.WasSeen) continue;
            watcher.WasSeen = seen;
            watcher.Component.Call(seen ? Hook.Seen : Hook.Unseen);
        }
    }
}
