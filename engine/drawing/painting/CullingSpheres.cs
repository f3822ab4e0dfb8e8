using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// Reports which of many spheres come into or leave a camera's view, for crowds that are not made of renderers. Must be disposed
/// after use.
/// </summary>
public sealed class CullingSpheres : IDisposable
{
    private bool[] _visible = [];

    /// <summary>The center and radius of each sphere. The first <see cref="Count"/> items are read in every frame.</summary>
    public Vector4[] Spheres { get; set; } = [];
    public int Count { get; set; }
    public Camera? Camera { get; set; }

    /// <summary>Called for each change, after the frame's game code, with the sphere's index and whether it is visible.</summary>
    public Action<int, bool>? Changed { get; set; }

    /// <summary>Resets a sphere whose position was reused for another object. It counts as invisible until the next frame.</summary>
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
