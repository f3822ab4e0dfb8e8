using System.Collections.Generic;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>The looks of all ready quads by number: whether two are alike is then one comparison.</summary>
internal static class DrawLooks
{
    private static readonly List<DrawLook> _looks = [];
    private static readonly Dictionary<DrawLook, int> _numbers = [];
    private static int _limit = 256;

    public static ref readonly DrawLook Get(int number) => ref CollectionsMarshal.AsSpan(_looks)[number];

    public static int NumberOf(in DrawLook look)
    {
        if (_numbers.TryGetValue(look, out int known)) return known;
        _looks.Add(look);
        return _numbers[look] = _looks.Count - 1;
    }

    /// <summary>Has the next frame let go of old looks, however few they are: one of them may hold megabytes of pixels.</summary>
    public static void ForgetSoon() => _limit = 0;

    /// <summary>Lets go of materials and textures that nothing shows any more. Called between two frames.</summary>
    public static void ForgetOld()
    {
        if (_looks.Count < _limit) return;
        _looks.Clear();
        _numbers.Clear();
        Renderers.MarkAll(Stale.Look);
        foreach (ref var entry in Renderers.Entries)
            if (entry.IsQuad) entry.Renderer!.Refresh(ref entry);
        _limit = System.Math.Max(256, _looks.Count * 2);
    }
}
