using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A component that animates its object in every frame while it is registered.</summary>
internal interface IAnimated
{
    void Animate();
}

/// <summary>Updates all animated components, after the frame's game code and before its late update.</summary>
internal static class Animations
{
    private static readonly List<IAnimated> _running = [];

    public static void Add(IAnimated animated) => _running.Add(animated);

    public static void Remove(IAnimated animated)
    {
        // The list keeps its order and length here, since a component may end while the list is being updated.
        int at = _running.IndexOf(animated);
        if (at >= 0) _running[at] = Gone.One;
    }

    public static void Run()
    {
        for (int i = 0, count = _running.Count; i < count && i < _running.Count; i++)
        {
            try
            {
                _running[i].Animate();
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
        _running.RemoveAll(static animated => animated == Gone.One);
    }

    public static void Clear() => _running.Clear();

    private sealed class Gone : IAnimated
    {
        public static readonly Gone One = new();
        public void Animate() { }
    }
}
