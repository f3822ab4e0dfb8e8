using System;
using System.Collections.Concurrent;

namespace Cinderhold.Desktop;

/// <summary>
/// Something that lies on the graphics card for a texture, mesh or shader. Whether it is given back or just forgotten,
/// it is freed on the thread that draws.
/// </summary>
internal abstract class GlResource(GlGraphics owner) : IDisposable
{
    private static readonly ConcurrentQueue<GlResource> _forgotten = new();

    /// <summary>False when it belongs to a window that was closed.</summary>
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
