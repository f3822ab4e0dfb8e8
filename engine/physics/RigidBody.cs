using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// Keeps its object moving and turning in the flat world that triggers see, one fixed step after another. Nothing pulls at
/// it and nothing stops it.
/// </summary>
public sealed class RigidBody : Component
{
    /// <summary>Units a second, in the world.</summary>
    [Authored] public Vector2 Velocity { get; set; }

    /// <summary>Degrees a second, about z.</summary>
    [Authored] public float Spin { get; set; }

    /// <summary>It stays turned as it is, whatever its spin.</summary>
    [Authored] public bool FreezeRotation { get; set; }

    private void OnFixedStep()
    {
        // One that rests is left alone: a renderer is placed anew whenever its transform was set.
        if (Velocity != Vector2.Zero) Transform.Translate(new Vector3(Velocity * Time.FixedDeltaTime, 0), ownAxes: false);
        if (Spin != 0 && !FreezeRotation) Transform.Rotate(new Vector3(0, 0, Spin * Time.FixedDeltaTime), ownAxes: false);
    }
}
