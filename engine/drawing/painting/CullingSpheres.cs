using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// Tells which of many spheres a camera begins or ceases to see: for crowds that are no renderers of their own. Dispose
/// it when it is no longer needed.
/// </summary>
public sealed class CullingSpheres : IDisposable
{
    private bool[] _visible = [];

    /// <summary>Center and radius. The array is read every frame, as far as <see cref="Count"/>.</summary>
    public Vector4[] Spheres { get; set; } = [];
    public int Count { get; set; }
    public Camera? Camera { get; set; }

    /// <summary>Told, after the game code of a frame, of each change: its index, and whether it is seen now.</summary>
    public Action<int, bool>? Changed { get; set; }

    /// <summary>The sphere at this index is another one now: it counts as not seen until the next frame tells.</summary>
    public void Forget(int index)
    {
        if (index < _visible.Length) _visible[index] = false;
    }

    public CullingSpheres() => Painter.CullingSpheres.Add(this);
    public void Dispose() => Painter.CullingSpheres.Remove(this);

    internal void Update()
    {
        if (Camera == null || Count == 0) return;
        if (_visible.Length < Count) Array.Resize(ref _visible, Math.Max(Count, Spheres.Length));
        var frustum = new Frustum(Camera.WorldToCamera * Camera.Projection);
        for (int i = 0; i < Count; i++)
        {
            bool seen = frustum.Sees(new Vector3(Spheres[i].X, Spheres[i].Y, Spheres[i].Z), Spheres[i].W);
            if (seen == _visible[i]) continue;
            _visible[i] = seen;
            Guarded.Call(Changed, (i, seen), static (listener, change) => listener(change.i, change.seen));
        }
    }
}
