using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>How a <see cref="ScreenMoveCtl"/> feels, and how far it may go. A range is a vector of its least and its greatest value.</summary>
public class ScreenMoveParam
{
    private const float ScaleOvershoot = 0.1f;
    private const int SkipMargin = 500;

    /// <summary>How much of the picture's movement the two layers behind it take back.</summary>
    public float middleMoveRate = 0.05f, distantMoveRate = 0.22f;

    /// <summary>Change of scale for each pixel that two fingers move apart.</summary>
    public float scaleDelta = 0.0015f;
    public float scaleSpeed = 12;

    /// <summary>Two fingers must move apart or together by more pixels than this in one frame to scale.</summary>
    public float scaleStartParam = 2;
    public float operateMoveSpeed = 900;
    public float springbackSpeedRate = 0.32f, springbackMoveMinSpeed = 3, springbackMoveSpeed = 10;

    /// <summary>The share of its speed that a glide loses in a second.</summary>
    public float inertiaAccSpeed = 3.6f;

    /// <summary>In pixels a frame.</summary>
    public Vector2 inertiaStartSpeedRange = new(2, 80);
    public Vector2 scaleRange, scaleOuterRange;
    public Vector2 xRange, yRange;

    /// <summary>The hard limits of the position, as a multiple of the allowed ones.</summary>
    public float outerRangeRate;

    /// <summary>Widens the allowed ranges: the first factor at the smallest scale, the second at the largest.</summary>
    public Vector2 rectLimitScaleRateRange = new(1.2f, 1.5f);

    /// <summary>How much of a drag counts outside the allowed range.</summary>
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
        (this.scaleRange, this.xRange, this.yRange) = (scaleRange, xRange, yRange);
        scaleOuterRange = scaleRange + new Vector2(-ScaleOvershoot, ScaleOvershoot);
    }
}
