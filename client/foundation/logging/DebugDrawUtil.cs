/*
 * Builds outlines from single DebugLines segments in the plane Y = 0; the height of the given
 * center is ignored.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Draws shapes on the ground for debugging.</summary>
public static class DebugDrawUtil
{
    public static void DrawCircle(Vector3 center, float radius, Color color)
    {
        var first = At(0);
        var last = first;
        // Steps of 0.1 radians reach about 6.2, just below 2π (6.283), which makes 62 segments.
        for (var angle = 0.1f; angle < 2 * MathF.PI; angle += 0.1f)
        {
            var next = At(angle);
            DebugLines.Draw(last, next, color);
            last = next;
        }

        // Closes the gap of about 0.083 radians that the steps leave before the full turn.
        DebugLines.Draw(last, first, color);

        Vector3 At(float angle) => new(center.X + radius * MathF.Cos(angle), 0, center.Z + radius * MathF.Sin(angle));
    }

    public static void DrawRect(Vector3 center, float sizeX, float sizeZ, Color color)
    {
        // The sizes are full widths: center X 10 with sizeX 4 gives left 8 and right 12.
        float left = center.X - sizeX / 2, right = center.X + sizeX / 2, near = center.Z - sizeZ / 2, far = center.Z + sizeZ / 2;
        DebugLines.Draw(new Vector3(left, 0, near), new Vector3(right, 0, near), color);
        DebugLines.Draw(new Vector3(right, 0, near), new Vector3(right, 0, far), color);
        DebugLines.Draw(new Vector3(right, 0, far), new Vector3(left, 0, far), color);
        DebugLines.Draw(new Vector3(left, 0, far), new Vector3(left, 0, near), color);
    }
}
