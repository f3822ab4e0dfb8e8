using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The movement of the zombies at the wall. Positions are relative to the parent of the zombies.</summary>
internal static class Shamble
{
    public static Vector3 RandomSpot(Vector2 min, Vector2 max, float z) =>
        new(EngineRandom.Range(min.X, max.X), EngineRandom.Range(min.Y, max.Y), z);

    public static void Face(Transform walker, Vector3 target, Vector3 up) => walker.LocalRotation = Rotation.Look(target - walker.LocalPosition, up);

    /// <summary>Returns the zombie's own up direction in the coordinates of its parent.</summary>
    public static Vector3 UpOf(Transform walker) => walker.LocalRotation.Rotate(Vector3.UnitY);

    /// <summary>Moves a zombie by one frame. Returns false if it has already arrived.</summary>
    public static bool Step(Transform walker, Vector3 target, float speed)
    {
        var at = walker.LocalPosition;
        if (at.Near(target)) return false;
        walker.LocalPosition = Vector3.Lerp(at, target, MathF.Min(1, Time.DeltaTime * speed / Vector3.Distance(at, target)));
        return true;
    }
}
