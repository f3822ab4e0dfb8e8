using System.Collections.Generic;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>Numbers for the looks of all ready quads, so that two looks can be compared by one number.</summary>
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

    /// <summary>Makes the next frame release unused looks, however few there are, since one of them may hold a large texture.</summary>
    public static void ForgetSoon() => _limit = 0;

    /// <summary>Releases materials and textures that are no longer drawn. Called between two frames.</summary>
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
