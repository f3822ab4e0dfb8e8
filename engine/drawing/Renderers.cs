/*
 * Keeps the entries in one array that cameras walk from front to back. Each renderer's Slot is its
 * index there; Remove leaves a hole, and Add closes the holes or grows the array once it is full.
 */
using System;

namespace Cinderhold.Engine;

/// <summary>All running renderers, in the order in which they began to run: that decides between equals.</summary>
internal static class Renderers
{
    private static DrawEntry[] _entries = new DrawEntry[64];
    private static int _count, _holes;

    public static Span<DrawEntry> Entries => _entries.AsSpan(0, _count);

    public static void Add(Renderer renderer)
    {
        if (_count == _entries.Length)
        {
            // Of 64 entries, 33 holes are closed, while 32 lead to 128 places.
            if (_holes > _count / 2) CloseHoles();
            else Array.Resize(ref _entries, _count * 2);
        }
        // Read only now, since closing holes lowers _count.
        renderer.Slot = _count;
        _entries[_count++] = new DrawEntry { Renderer = renderer, IsStale = true };
    }

    /// <summary>Leaves a hole, so that the others keep their order.</summary>
    public static void Remove(Renderer renderer)
    {
        _entries[renderer.Slot] = default;
        renderer.Slot = -1;
        _holes++;
    }

    public static void MarkAllStale()
    {
        // Holes must stay unmarked, because Gather refreshes the renderer of every stale entry.
        foreach (ref var entry in Entries) entry.IsStale = entry.Renderer is not null;
    }

    private static void CloseHoles()
    {
        int kept = 0;
        for (int i = 0; i < _count; i++)
        {
            if (_entries[i].Renderer is not { } renderer) continue;
            renderer.Slot = kept;
            // kept never passes i, so no unread entry is overwritten.
            _entries[kept++] = _entries[i];
        }
        Array.Clear(_entries, kept, _count - kept);
        (_count, _holes) = (kept, 0);
    }
}
