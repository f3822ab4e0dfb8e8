using System;

namespace Cinderhold.Engine;

/// <summary>All running renderers. Those that are equal in the drawing order are drawn in the order in which they were enabled.</summary>
internal static class Renderers
{
    private static DrawEntry[] _entries = new DrawEntry[64];
    private static ReadyQuad[] _quads = new ReadyQuad[64];
    private static QuadMark[] _quadMarks = new QuadMark[64];
    private static Rect[] _quadRects = new Rect[64];
    private static int[] _seenIn = new int[64];
    private static int _count, _holes, _quadVersions;

    public static Span<DrawEntry> Entries => _entries.AsSpan(0, _count);

    /// <summary>
    /// The data of the entries that are single quads. Their rectangles are stored separately, since only moving quads need them.
    /// </summary>
    public static Span<ReadyQuad> Quads => _quads.AsSpan(0, _count);
    public static Span<Rect> QuadRects => _quadRects.AsSpan(0, _count);
    public static Span<QuadMark> QuadMarks => _quadMarks.AsSpan(0, _count);
    public static int NextQuadVersion() => ++_quadVersions;

    /// <summary>
    /// The number of the last picture that contained each renderer. Stored separately, since it is written for all visible
    /// renderers.
    /// </summary>
    public static Span<int> SeenIn => _seenIn.AsSpan(0, _count);

    public static void Add(Renderer renderer)
    {
        if (_count == _entries.Length)
        {
            if (_holes > _count / 2) CloseHoles();
            else
            {
                Array.Resize(ref _entries, _count * 2);
                Array.Resize(ref _quads, _count * 2);
                Array.Resize(ref _quadMarks, _count * 2);
                Array.Resize(ref _quadRects, _count * 2);
                Array.Resize(ref _seenIn, _count * 2);
            }
        }
        renderer.Slot = _count;
        _seenIn[_count] = 0;
        _entries[_count++] = new DrawEntry { Renderer = renderer, Stale = Stale.All };
    }

    /// <summary>Leaves a gap, so that the others keep their order.</summary>
    public static void Remove(Renderer renderer)
    {
        _entries[renderer.Slot] = default;
        renderer.Slot = -1;
        _holes++;
    }

    public static void Mark(int slot, Stale what) => _entries[slot].Stale |= what;

    public static void MarkAll(Stale what)
    {
        foreach (ref var entry in Entries)
            if (entry.Renderer is not null) entry.Stale |= what;
    }

    private static void CloseHoles()
    {
        int kept = 0;
        for (int i = 0; i < _count; i++)
        {
            if (_entries[i].Renderer is not { } renderer) continue;
            renderer.Slot = kept;
            _quads[kept] = _quads[i];
            _quadMarks[kept] = _quadMarks[i];
            _quadRects[kept] = _quadRects[i];
            _seenIn[kept] = _seenIn[i];
            _entries[kept++] = _entries[i];
        }
        Array.Clear(_entries, kept, _count - kept);
        (_count, _holes) = (kept, 0);
    }
}
