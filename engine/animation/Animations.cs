using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Something that moves its object in every frame while it runs.</summary>
internal interface IAnimated
{
    void Animate();
}

/// <summary>Moves all that plays clips, after the game code of the frame and before its late half.</summary>
internal static class Animations
{
    private static readonly List<IAnimated> _running = [];

    public static void Add(IAnimated animated) => _running.Add(animated);

    public static void Remove(IAnimated animated)
    {
        // Others keep their places: this may happen within the run.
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
