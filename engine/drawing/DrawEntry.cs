using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// What must be known of a renderer to pass it over or put it in order. These lie side by side, since each camera reads
/// all of them in every frame; a renderer writes its own anew only when it is stale.
/// </summary>
internal struct DrawEntry
{
    /// <summary>Null where a renderer was removed.</summary>
    public Renderer? Renderer;

    /// <summary>The sphere around it.</summary>
    public Vector3 Center;
    public float Radius;

    /// <summary>The point whose distance from the camera counts.</summary>
    public Vector3 Stand;

    /// <summary>The bit of its object's layer; 0 is never drawn.</summary>
    public int LayerBit;

    /// <summary>Sorting layer, order and queue, from <see cref="DrawOrder"/>.</summary>
    public ulong Order;

    /// <summary>The number of the last picture that it was in.</summary>
    public int SeenIn;
    public bool IsStale, IsGrouped;
}
