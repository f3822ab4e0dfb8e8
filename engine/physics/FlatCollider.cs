using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// A rectangle that ignores depth. Triggers and searches for a point use only flat colliders; the rays of <see cref="Physics"/>
/// pass through them.
/// </summary>
public sealed class FlatCollider : Collider
{
    [Authored] public Vector2 Offset { get; set; }
    [Authored] public Vector2 Size { get; set; } = Vector2.One;

    private protected override Bounds Box => new(new Vector3(Offset, 0), new Vector3(Vector2.Abs(Size), 0));

    public bool Contains(Vector2 point) => Raycast(new Ray(new Vector3(point, Bounds.Min.Z - 1), Vector3.UnitZ), out _);
}
