using System;

namespace Cinderhold.Engine;

/// <summary>
/// Attaches one edge of a rectangle to another object. After changing the target, call <see cref="AnchoredRect.ResetAnchors"/>.
/// </summary>
[Authored]
public sealed class AnchorPoint
{
    /// <summary>
    /// The target: a rectangle or camera, whose edges are used, or any other object, whose position is used. Without one, the edge
    /// is free.
    /// </summary>
    public Transform? target;

    /// <summary>The position across the target: 0 is its left or lower edge, 1 its right or upper one.</summary>
    public float relative;

    /// <summary>A distance that is added to this position, in units of the interface.</summary>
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

    /// <summary>Sets the values that keep the edge where it is, relative to the target's nearest edge or its middle.</summary>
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
