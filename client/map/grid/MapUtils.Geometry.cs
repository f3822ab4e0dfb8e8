using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace Cinderhold;

// Calculations with distances, line segments and rectangles on the plane of the map.
public static partial class MapUtils
{
    public const float eps = 1e-5f;

    public static float GetWorldPosDistance(int gx1, int gy1, int gx2, int gy2, float cameraScale) =>
        Vector3.Distance(GlobalGridPosToWorldPos(gx1, gy1), GlobalGridPosToWorldPos(gx2, gy2));

    public static float GetWorldPosDistance(float x1, float y1, float x2, float y2) => new Vector2(x1 - x2, y1 - y2).Length();

    /// <summary>Whether the first grid is nearer to the target than the second.</summary>
    public static bool CompareGridDis(int x1, int y1, int x2, int y2, int xTo, int yTo) => MapProxySort(x1, y1, x2, y2, xTo, yTo) < 0;

    /// <summary>Compares two grids by their distance from a center, for sorting the nearest grid first.</summary>
    public static int MapProxySort(int lx, int ly, int rx, int ry, int cx, int cy) =>
        SquaredDistance(lx, ly, cx, cy).CompareTo(SquaredDistance(rx, ry, cx, cy));

    /// <summary>Returns the indices of the grids in the two lists, sorted by their distance from the center.</summary>
    public static List<int> MapProxySort2(List<int> listX, List<int> listY, int cx, int cy) =>
        [.. Enumerable.Range(0, listX.Count).OrderBy(i => SquaredDistance(listX[i], listY[i], cx, cy))];

    public static bool CheckPointInsection(float x, float y, float xMin, float xMax, float yMin, float yMax) =>
        x >= xMin && x <= xMax && y >= yMin && y <= yMax;

    /// <summary>Returns the sign of a number. Numbers that are almost zero count as zero.</summary>
    public static int Dcmp(float x) => Math.Abs(x) < eps ? 0 : x < 0 ? -1 : 1;

    public static float Dot(Vector2 a, Vector2 b) => Vector2.Dot(a, b);
    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
    public static bool InSegment(Vector2 p, Vector2 a, Vector2 b) => Dcmp(Cross(a - p, b - p)) == 0 && Dcmp(Dot(a - p, b - p)) <= 0;

    /// <summary>Whether two segments cross, touch or overlap.</summary>
    public static bool SegmentIntersection(Vector2 a1, Vector2 a2, Vector2 b1, Vector2 b2) =>
        (Separates(a1, a2, b1, b2) && Separates(b1, b2, a1, a2))
        || InSegment(b1, a1, a2) || InSegment(b2, a1, a2) || InSegment(a1, b1, b2) || InSegment(a2, b1, b2);

    /// <summary>Whether any part of the segment from (xs, ys) to (xe, ye) is inside the rectangle from (x1, y1) to (x2, y2).</summary>
    public static bool IsRectIntersectionSeg(float x1, float y1, float x2, float y2, float xs, float ys, float xe, float ye)
    {
        if (CheckPointInsection(xs, ys, x1, x2, y1, y2) && CheckPointInsection(xe, ye, x1, x2, y1, y2)) return true;
        Vector2 start = new(xs, ys), end = new(xe, ye), a = new(x1, y1), b = new(x2, y1), c = new(x2, y2), d = new(x1, y2);
        return SegmentIntersection(start, end, a, b) || SegmentIntersection(start, end, b, c)
            || SegmentIntersection(start, end, c, d) || SegmentIntersection(start, end, d, a);
    }

    private static bool Separates(Vector2 from, Vector2 to, Vector2 first, Vector2 second) =>
        Dcmp(Cross(to - from, first - from)) * Dcmp(Cross(to - from, second - from)) < 0;

    private static double SquaredDistance(double x, double y, double cx, double cy) => (x - cx) * (x - cx) + (y - cy) * (y - cy);
}
