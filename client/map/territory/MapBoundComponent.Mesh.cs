using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Converts the lines of a border to straight parts and corners of a mesh. The texture coordinate u is 0 at the outer edge of the
// line and 1 at the inner edge.
public static partial class MapBoundComponent
{
    private const int ArcPoints = 10;

    public static readonly int[] DEFAULT_TRIANGLES = [2, 1, 0, 2, 3, 1];
    public static readonly int[] CLOCKWISE_CORNER_TRIANGLES = [.. Enumerable.Range(1, 9).SelectMany(i => new[] { 0, i, i + 1 })];

    public static readonly int[] ANTI_CLOCKWISE_CORNER_TRIANGLES =
        [.. Enumerable.Range(0, 9).SelectMany(i => new[] { i, 10 + i, 11 + i, i, 11 + i, i + 1 })];

    public static readonly Vector2[]
        RightUV = [new(1, 1), new(1, 0), new(0, 1), new(0, 0)],
        BottomUV = [new(1, 0), new(0, 0), new(1, 1), new(0, 1)],
        LeftUV = [new(0, 1), new(0, 0), new(1, 1), new(1, 0)],
        UpUV = [new(0, 0), new(1, 0), new(0, 1), new(1, 1)],
        ClockWiseUV = [new(1, 0.5f), .. Along(0, 0, 0.1f, 0.2f, 0.3f, 0.4f, 0.6f, 0.7f, 0.8f, 0.9f, 1)],
        AnticlockWiseUV =
        [
            .. Along(1, 0, 0.1f, 0.2f, 0.3f, 0.4f, 0.5f, 0.6f, 0.7f, 0.8f, 1),
            .. Along(0, 0, 0.1f, 0.2f, 0.3f, 0.4f, 0.5f, 0.6f, 0.7f, 0.8f, 1),
        ];

    /// <summary>Returns the direction of a line, or 0 if the line is not parallel to an axis.</summary>
    public static int GetDirection(BoundLine line) => Vector3.Normalize(line.end - line.start) switch
    {
        { X: -1 } => Right, { X: 1 } => Left, { Y: -1 } => Bottom, { Y: 1 } => Up,
        _ => 0,
    };

    /// <summary>
    /// Returns the direction of the turn from one line to the next. It also links the two lines and sets their lengths.
    /// </summary>
    public static int GetLineTurn(BoundLine current, BoundLine next)
    {
        (current.length, next.length) = (LengthOf(current), LengthOf(next));
        (next.preLine, current.nextLine) = (current, next);
        return Vector3.Cross(current.end - current.start, next.end - next.start).Z > 0 ? Line_Clockwise : Line_Anticlosewish;
    }

    public static Mesh CreateLineMeshWithCorner(List<List<BoundLine>> lineListList)
    {
        var parts = new MeshParts();
        foreach (var lines in lineListList.Where(lines => lines.Count > 3))
        {
            for (int i = 0; i < lines.Count; i++)
            {
                var next = lines[(i + 1) % lines.Count];
                lines[i].nextLineTurn = next.preLineTurn = GetLineTurn(lines[i], next);
            }
            foreach (var line in lines)
            {
                int direction = GetDirection(line);
                if (direction == 0) continue;
                if (line.preLineTurn == Line_Clockwise) AddOuterCorner(parts, line, direction);
                else AddInnerCorner(parts, line, direction);
                AddStraight(parts, line, direction);
            }
        }
        return parts.ToMesh("bound");
    }

    private static void AddStraight(MeshParts parts, BoundLine line, int direction)
    {
        Vector2 forward = StepOf(direction), s = line.start.XY(), e = line.end.XY();

        // An inner corner is wider than one grid, so the adjacent lines are shortened.
        if (line.preLineTurn == Line_Anticlosewish) s += forward;
        if (line.nextLineTurn == Line_Anticlosewish) e -= forward;
        if (s.Near(e)) return;
        if (StepsOutOfInnerCorner(line.preLine!)) s -= forward;
        if (StepsIntoInnerCorner(line.nextLine!)) e += forward;
        Vector2 back = -Vector2.UnitX, up = Vector2.UnitY;
        switch (direction)
        {
            case Right:
                parts.Add([s + back, e, s + back + up, e + up], RightUV, DEFAULT_TRIANGLES);
                break;
            case Bottom:
                parts.Add([e + up, e + back + up, s, s + back], BottomUV, DEFAULT_TRIANGLES);
                break;
            case Left:
                parts.Add([e + back, s, e + back + up, s + up], LeftUV, DEFAULT_TRIANGLES);
                break;
            default:
                parts.Add([s + up, s + back + up, e, e + back], UpUV, DEFAULT_TRIANGLES);
                break;
        }
    }

    /// <summary>Adds a quarter of a disc in the grid where the line starts.</summary>
    private static void AddOuterCorner(MeshParts parts, BoundLine line, int direction)
    {
        if (StepsOutOfInnerCorner(line.preLine!) || StepsIntoInnerCorner(line)) return;
        var center = line.start.XY() + direction switch { Right => new(-1, 0), Bottom => Vector2.Zero, Left => new(0, 1), _ => new(-1, 1) };
        parts.Add([center, .. Arc(center, direction, 1, 10)], ClockWiseUV, CLOCKWISE_CORNER_TRIANGLES);
    }

    /// <summary>Adds a quarter of a ring. At the end of a notch that is one grid wide, half a ring is added for both corners.</summary>
    private static void AddInnerCorner(MeshParts parts, BoundLine line, int direction)
    {
        Vector2 start = line.start.XY(), center;
        Vector2[] ring;
        if (IsUTurn(line))
        {
            center = start + direction switch
            {
                Right => new(-1.5f, 2),
                Bottom => new(-2, -0.5f),
                Left => new(0.5f, -1),
                _ => new Vector2(1, 1.5f),
            };

            // Around a hole of one grid, the two half rings have the same center.
            var step = StepOf(direction);
            if (line.preLine!.length == 2 && line.nextLine!.length == 2) center -= new Vector2(step.Y, -step.X) / 2;
            ring = [.. Arc(center, direction, 1.5f, -20), .. Arc(center, direction, 0.5f, -20)];
        }
        else if (IsUTurn(line.preLine!)) return;
        else
        {
            center = start + direction switch { Right => new(-2, 2), Bottom => new(-2, -1), Left => new(1, -1), _ => new Vector2(1, 2) };
            ring = [.. Arc(center, direction, 2, -10), .. Arc(center, direction, 1, -10)];
        }
        parts.Add(ring, AnticlockWiseUV, ANTI_CLOCKWISE_CORNER_TRIANGLES);
    }

    /// <summary>
    /// Returns points on a circle with a given angle between them. The first point is on the side opposite to the direction.
    /// </summary>
    private static IEnumerable<Vector2> Arc(Vector2 center, int direction, float radius, float degrees)
    {
        var first = (Vector2)StepOf(direction) * -radius;
        for (int i = 0; i < ArcPoints; i++)
            yield return center + Vector2.Transform(first, Matrix3x2.CreateRotation(float.DegreesToRadians(degrees * i)));
    }

    private static bool IsUTurn(BoundLine line) => line is { length: 2, preLineTurn: Line_Anticlosewish, nextLineTurn: Line_Anticlosewish };
    private static bool StepsOutOfInnerCorner(BoundLine line) => line is { length: 1, preLineTurn: Line_Anticlosewish };
    private static bool StepsIntoInnerCorner(BoundLine line) => line is { length: 1, nextLineTurn: Line_Anticlosewish };
    private static int LengthOf(BoundLine line) => (int)(Vector3.Distance(line.start, line.end) + 0.5f);
    private static IEnumerable<Vector2> Along(float u, params float[] vs) => vs.Select(v => new Vector2(u, v));
}
