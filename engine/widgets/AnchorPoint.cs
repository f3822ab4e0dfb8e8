using System;

namespace Cinderhold.Engine;

/// <summary>
/// Ties one edge of a rectangle to another object. After another target is set, <see cref="AnchoredRect.ResetAnchors"/>
/// lets the rectangle know.
/// </summary>
[Authored]
public sealed class AnchorPoint
{
    /// <summary>A rectangle, a camera (then its edges) or any object (then its place). None leaves the edge alone.</summary>
    public Transform? target;

    /// <summary>The part of the way across the target: 0 is its left or lower edge, 1 the right or upper one.</summary>
    public float relative;

    /// <summary>What is added to that, in units of the interface.</summary>
    public int Offset;

    public AnchorPoint()
    {
    }

    public AnchorPoint(float relative) => this.relative = relative;

    public void Set(float relative, float absolute) => (this.relative, this.Offset) = (relative, Round(absolute));
    public void Set(Transform? target, float relative, float absolute)
    {
        this.target = target;
        Set(relative, absolute);
    }

    /// <summary>Keeps an edge where it is by the nearest of the target's edges or its middle.</summary>
    internal void KeepPlace(float low, float high, float place)
    {
        float toLow = place - low, toHigh = place - high, toMiddle = place - (low + high) / 2;
        (relative, float left) = (MathF.Abs(toLow), MathF.Abs(toHigh), MathF.Abs(toMiddle)) switch
        {
            var (a, b, c) when a <= b && a <= c => (0f, toLow),
            var (a, b, c) when b <= a && b <= c => (1f, toHigh),
            _ => (0.5f, toMiddle),
        };
        Offset = Round(left);
    }

    private static int Round(float value) => (int)MathF.Floor(value + 0.5f);
}
