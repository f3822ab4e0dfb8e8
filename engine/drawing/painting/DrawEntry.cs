using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The parts of a renderer's entry that are outdated and must be written again before the next picture.</summary>
[Flags]
internal enum Stale : byte { Nothing = 0, Place = 1, Look = 2, All = Place | Look }

/// <summary>
/// The data by which renderers are culled and sorted. Every camera reads the entries of all renderers in every frame, so they lie
/// in one array.
/// </summary>
internal struct DrawEntry
{
    /// <summary>The renderer; null after it was removed.</summary>
    public Renderer? Renderer;

    /// <summary>The sorting layer, order and render queue, packed by <see cref="DrawOrder"/>.</summary>
    public ulong Order;

    /// <summary>The center of the bounding sphere.</summary>
    public Vector3 Center;
    public float Radius;

    /// <summary>The point whose distance from the camera is used for sorting.</summary>
    public Vector3 Stand;

    /// <summary>The bit of the object's layer; 0 is never drawn.</summary>
    public int LayerBit;

    public Stale Stale;
    public bool IsGrouped;

    /// <summary>Whether the renderer is a single quad, whose data is in <see cref="Renderers.Quads"/>.</summary>
    public bool IsQuad;

    /// <summary>The transform of the object, when the renderer is a single quad.</summary>
    public Transform? Transform;
}
