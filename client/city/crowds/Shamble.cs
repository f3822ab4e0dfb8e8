using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>How the dead at the wall pick a spot and walk there. Positions are local to their parent.</summary>
internal static class Shamble
{
    public static Vector3 RandomSpot(Vector2 min, Vector2 max, float z) =>
        new(EngineRandom.Range(min.X, max.X), EngineRandom.Range(min.Y, max.Y), z);

    public static void Face(Transform walker, Vector3 target, Vector3 up) => walker.LocalRotation = Rotation.Look(target - walker.LocalPosition, up);

    /// <summary>The walker's own up, as its parent sees it.</summary>
    public static Vector3 UpOf(Transform walker) => walker.LocalRotation.Rotate(Vector3.UnitY);

    /// <summary>Takes this frame's step. False when the walker is at the target already.</summary>
    public static bool Step(Transform walker, Vector3 target, float speed)
    {
        var at = walker.LocalPosition;
        if (at.Near(target)) return false;
        walker.LocalPosition = Vector3.Lerp(at, target, MathF.Min(1, Time.DeltaTime * speed / Vector3.Distance(at, target)));
        return true;
    }
}
