using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The parameters of a collected piece's flight to the element that collects it. The rules wait until the piece has arrived, so the
/// duration must also be known when nothing is drawn.
/// </summary>
public sealed class CommonCollectFlyAnimData
{
    public ZElementName FlyElementName;
    public Vector3 FromLocalPos;
    public Vector3 ToLocalPos;

    // Both delays are in seconds.
    public float Delay;
    public float RecycleDelay = 0.1f;

    public float EndScale = 1;

    /// <summary>The speed in board pixels per second.</summary>
    public float FlySpeed;
    public float FlyMaxDuration;
    public float FlyMinDuration;
    public int Height = 128;
    public float ControlOffsetX;
    public float ControlOffsetY;
    public bool TrailingActive;
    public AnimationCurve? Curve;

    private float _flyDuration = -1;

    /// <summary>Returns the duration of the flight in seconds. It is calculated once and then cached.</summary>
    public float GetFlyDuration()
    {
        if (_flyDuration < 0)
            _flyDuration = Math.Clamp(Vector3.Distance(FromLocalPos, ToLocalPos) / FlySpeed, FlyMinDuration, FlyMaxDuration);
        return _flyDuration;
    }
}
