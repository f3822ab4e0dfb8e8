using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>A box that rotates and scales with its object.</summary>
public sealed class BoxCollider : Collider
{
    [Authored] public Vector3 Center { get; set; }
    [Authored] public Vector3 Size { get; set; } = Vector3.One;

    private protected override Bounds Box => new(Center, Vector3.Abs(Size));
}
