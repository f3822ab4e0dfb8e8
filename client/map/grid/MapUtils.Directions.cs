using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Calculates which of the 8 or 16 pictures of a figure shows a direction. State 0 faces -y, and the following states turn toward
// +x.
public static partial class MapUtils
{
    private const float OnAxis = 0.001f;

    public static readonly float sin15 = 0.258819f, sin75 = 0.965926f, cos15 = 0.965926f;
    public static readonly int STATE_TYPE_8 = 0, STATE_TYPE_16 = 1;
    public static readonly float[] STATE_ADD_ROTATION = Angles(8), STATE_ADD_ROTATION_16 = Angles(16);
    public static readonly float[] STATE_ROTATION = HalfTurnTwice(STATE_ADD_ROTATION),
        STATE_ROTATION_16 = HalfTurnTwice(STATE_ADD_ROTATION_16);
    public static readonly Matrix4x4[] ATTACK_OFFSET_MATRIX = Turns(STATE_ADD_ROTATION),
        ATTACK_OFFSET_MATRIX_16 = Turns(STATE_ADD_ROTATION_16);
    public static readonly float[] COLLIDER_STATE_ROTATION = [0, -45, -90, -135, 180, 135, 90, 45];

    public static int GetStateIndex(Vector2 dir) => GetStateIndexWithNormalizedDir(Normalized(dir));
    public static int GetStateIndex16(Vector2 dir) => GetStateIndexWithNormalizedDir16(Normalized(dir));
    public static int GetStateIndex(int stateType, Vector2 dir) => stateType == STATE_TYPE_8 ? GetStateIndex(dir) : GetStateIndex16(dir);

    /// <summary>Returns the state for a direction. The range of a diagonal is 60 degrees, that of an axis 30 degrees.</summary>
    public static int GetStateIndexWithNormalizedDir(Vector2 dir) => EightWayState(dir, sin15, sin75);

    public static int GetStateIndexWithNormalizedDir16(Vector2 dir)
    {
        float angle = Rotation.SignedAngle(dir, -Vector2.UnitY);
        return (int)(Math.Max((angle < 0 ? -angle : 360 - angle) + 11.25f, 0) / 22.5f) % 16;
    }

    /// <summary>
    /// Returns the state for a movement on a hexagonal grid. Only the exact directions of the diagonal neighbors count as
    /// diagonals.
    /// </summary>
    public static int GetHexMoveStateIndex(Vector2 dir) => EightWayState(Normalized(dir), 0.5f - OnAxis, 0.5f + OnAxis);

    private static int EightWayState(Vector2 dir, float diagonalFrom, float diagonalTo)
    {
        int vertical = dir.Y >= 0 ? 4 : 0, horizontal = dir.X >= 0 ? 2 : 6;
        float rise = Math.Abs(dir.Y);
        if (Math.Abs(dir.X) <= OnAxis) return vertical;
        if (rise <= OnAxis) return horizontal;
        if (float.IsNaN(dir.X + dir.Y)) return 0;
        if (rise < diagonalFrom) return horizontal;
        if (rise > diagonalTo) return vertical;
        return dir.X > 0 ? (dir.Y > 0 ? 3 : 1) : (dir.Y > 0 ? 5 : 7);
    }

    private static Vector2 Normalized(Vector2 dir) => dir.Length() <= eps ? Vector2.Zero : Vector2.Normalize(dir);
    private static float[] Angles(int count) => [.. Enumerable.Range(0, count).Select(step => step * 360f / count)];
    private static float[] HalfTurnTwice(float[] angles) => Array.ConvertAll(angles, angle => angle % 180);

    private static Matrix4x4[] Turns(float[] angles) =>
        Array.ConvertAll(angles, angle => Matrix4x4.CreateRotationZ(float.DegreesToRadians(angle)));
}
