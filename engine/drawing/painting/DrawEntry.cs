using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>What of a renderer's entry must be written anew before the next picture.</summary>
[Flags]
internal enum Stale : byte { Nothing = 0, Place = 1, Look = 2, All = Place | Look }

/// <summary>
/// What must be known of a renderer to pass it over or put it in order. These lie side by side, since each camera reads
/// all of them in every frame.
/// </summary>
internal struct DrawEntry
{
    /// <summary>Null where a renderer was removed.</summary>
    public Renderer? Renderer;

    /// <summary>Sorting layer, order and queue, from <see cref="DrawOrder"/>.</summary>
    public ulong Order;

    /// <summary>The sphere around it.</summary>
    public Vector3 Center;
    public float Radius;

    /// <summary>The point whose distance from the camera counts.</summary>
    public Vector3 Stand;

    /// <summary>The bit of its object's layer; 0 is never drawn.</summary>
    public int LayerBit;

    public Stale Stale;
    public bool IsGrouped;

    /// <summary>It is one quad, which lies ready in <see cref="Renderers.Quads"/>.</summary>
    public bool IsQuad;

    /// <summary>Where its object is, when it is a quad.</summary>
    public Transform? Transform;
}
