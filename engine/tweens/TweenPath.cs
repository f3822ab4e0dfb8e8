using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>A curve through space, along which objects move at constant speed.</summary>
public sealed class TweenPath
{
    private readonly Vector3[] _points;
    private readonly bool _isBezier;
    private readonly int _resolution;
    private readonly float[] _lengths; // the length of the curve up to each of the small steps in which it is measured
    private Vector3 _start;
    private bool _isMeasured;

    private TweenPath(Vector3[] points, bool isBezier, int resolution)
    {
        if (points.Length == 0 || isBezier && points.Length % 3 != 0)
            throw new ArgumentException(isBezier ? "each part of the path needs two control points and an end"
                : "a path needs at least one point", nameof(points));
        _points = points;
        _isBezier = isBezier;
        _resolution = Math.Max(1, resolution);
        _lengths = new float[PartCount * _resolution + 1];
    }

    /// <summary>A smooth curve through all points.</summary>
    /// <param name="resolution">The number of steps in which each section is measured.</param>
    public static TweenPath Through(Vector3[] points, int resolution = 10) => new(points, isBezier: false, resolution);

    /// <summary>A curve of Bezier sections. Each has three points: two control points and its end.</summary>
    public static TweenPath Bezier(Vector3[] points, int resolution = 10) => new(points, isBezier: true, resolution);

    public Vector3 End => _points[^1];

    private int PartCount => _isBezier ? _points.Length / 3 : _points.Length;

    /// <summary>The position after a share of the whole length.</summary>
    public Vector3 Place(Vector3 from, Vector3 to, float part)
    {
        if (!_isMeasured || _start != from) Measure(from);
        float length = Math.Clamp(part, 0f, 1f) * _lengths[^1];
        int step = Array.BinarySearch(_lengths, length);
        if (step < 0) step = ~step - 1;
        if (step >= _lengths.Length - 1) return _points[^1];
        float within = _lengths[step + 1] - _lengths[step];
        return At((step + (within > 0 ? (length - _lengths[step]) / within : 0)) / _resolution);
    }

    private void Measure(Vector3 start)
    {
        (_start, _isMeasured) = (start, true);
        var last = start;
        for (int i = 1; i < _lengths.Length; i++)
        {
            var next = At((float)i / _resolution);
            _lengths[i] = _lengths[i - 1] + Vector3.Distance(last, next);
            last = next;
        }
    }

    // The position at a parameter: 0 to 1 is the first section, 1 to 2 the next.
    private Vector3 At(float place)
    {
        int part = Math.Min((int)place, PartCount - 1);
        float t = place - part, rest = 1 - t;
        if (_isBezier)
            return rest * rest * rest * Point(part * 3) + 3 * rest * rest * t * Point(part * 3 + 1)
                + 3 * rest * t * t * Point(part * 3 + 2) + t * t * t * Point(part * 3 + 3);
        Vector3 before = Point(part - 1), from = Point(part), to = Point(part + 1), after = Point(part + 2);
        return 0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t * t + (3 * from - before - 3 * to + after) * t * t * t);
    }

    // The start is point 0. Beyond both ends, the curve is extended in a straight line.
    private Vector3 Point(int index)
    {
        if (index == 0) return _start;
        if (index < 0) return 2 * _start - _points[0];
        return index <= _points.Length ? _points[index - 1] : 2 * _points[^1] - Point(_points.Length - 1);
    }
}
