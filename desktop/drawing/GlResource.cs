using System;
using System.Collections.Concurrent;

namespace Cinderhold.Desktop;

/// <summary>
/// The graphics memory of a texture, mesh or shader. After it is disposed or garbage collected, it is freed on the drawing thread.
/// </summary>
internal abstract class GlResource(GlGraphics owner) : IDisposable
{
    private static readonly ConcurrentQueue<GlResource> _forgotten = new();

    /// <summary>Whether the resource belongs to this device. If not, its window was closed.</summary>
    public bool IsOf(GlGraphics device) => ReferenceEquals(owner, device);

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        _forgotten.Enqueue(this);
    }

    ~GlResource() => _forgotten.Enqueue(this);

    protected abstract void Free();

    public static void FreeForgotten(GlGraphics device)
    {
        while (_forgotten.TryDequeue(out var resource))
            if (resource.IsOf(device)) resource.Free();
    }
}
