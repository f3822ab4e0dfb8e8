using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The settings of a <see cref="ScreenMoveCtl"/>. A range is a vector with the minimum and the maximum.</summary>
public class ScreenMoveParam
{
    private const float ScaleOvershoot = 0.1f;
    private const int SkipMargin = 500;

    /// <summary>The fraction of the picture's movement by which the two background layers move in the opposite direction.</summary>
    public float middleMoveRate = 0.05f, distantMoveRate = 0.22f;

    /// <summary>The change of the scale for each pixel by which the distance between two fingers changes.</summary>
    public float scaleDelta = 0.0015f;
    public float scaleSpeed = 12;

    /// <summary>The minimum change of the distance between two fingers, in pixels per frame, that changes the scale.</summary>
    public float scaleStartParam = 2;
    public float operateMoveSpeed = 900;
    public float springbackSpeedRate = 0.32f, springbackMoveMinSpeed = 3, springbackMoveSpeed = 10;

    /// <summary>The fraction of its speed that the picture loses per second after a drag.</summary>
    public float inertiaAccSpeed = 3.6f;

    /// <summary>The limits of the initial speed in pixels per frame.</summary>
    public Vector2 inertiaStartSpeedRange = new(2, 80);
    public Vector2 scaleRange, scaleOuterRange;
    public Vector2 xRange, yRange;

    /// <summary>The outer limits of the position, as a multiple of the allowed range.</summary>
    public float outerRangeRate;

    /// <summary>The factors for the allowed range of positions at the smallest and at the largest scale.</summary>
    public Vector2 rectLimitScaleRateRange = new(1.2f, 1.5f);

    /// <summary>The fraction of a drag that is applied outside the allowed range.</summary>
    public float exceedRangeMoveRate = 0.3f;
    public float lerpMoveStopDistance = 10;

    public ScreenMoveParam(Vector2 scaleRange, Vector2 xRange, Vector2 yRange, float outerRangeRate)
    {
        SetRange(scaleRange, xRange, yRange);
        this.outerRangeRate = outerRangeRate;
    }

    public int SkipMoveTop => Screen.Height - SkipMargin;
    public int skipMoveBottom => SkipMargin;

    public void SetRange(Vector2 scaleRange, Vector2 xRange, Vector2 yRange)
    {
        this.scaleRange = scaleRange;
        this.xRange = xRange;
        this.yRange = yRange;
        scaleOuterRange = scaleRange + new Vector2(-ScaleOvershoot, ScaleOvershoot);
    }
}
