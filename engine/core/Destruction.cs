using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>The objects that will be destroyed at the end of a frame.</summary>
internal static class Destruction
{
    private static readonly List<(EngineObject Object, double Due)> _waiting = [];

    public static void Schedule(EngineObject what, float delay) => _waiting.Add((what, delay <= 0 ? 0 : Time.Now + delay));

    public static void Run()
    {
        // Destroying an object may schedule others, which are then destroyed in the same frame.
        int kept = 0;
        for (int i = 0; i < _waiting.Count; i++)
        {
            var (what, due) = _waiting[i];
            if (due > Time.Now) _waiting[kept++] = (what, due);
            else Guarded.Call(static what => what.DestroyNow(), what);
        }
        _waiting.RemoveRange(kept, _waiting.Count - kept);
    }

    public static void Clear() => _waiting.Clear();
}
