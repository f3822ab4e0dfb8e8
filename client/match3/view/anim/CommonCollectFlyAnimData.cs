using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The flight of a collected piece over the board to what collects it. The rules wait for it to arrive, so its
/// length must be known also where nothing is drawn.</summary>
public sealed class CommonCollectFlyAnimData
{
    public ZElementName FlyElementName;
    public Vector3 FromLocalPos;
    public Vector3 ToLocalPos;

    // Seconds.
    public float Delay;
    public float RecycleDelay = 0.1f;

    public float EndScale = 1;

    /// <summary>Pixels of the board a second.</summary>
    public float FlySpeed;
    public float FlyMaxDuration;
    public float FlyMinDuration;
    public int Height = 128;
    public float ControlOffsetX;
    public float ControlOffsetY;
    public bool TrailingActive;
    public AnimationCurve? Curve;

    private float _flyDuration = -1;

    /// <summary>Seconds in the air, found out once.</summary>
    public float GetFlyDuration()
    {
        if (_flyDuration < 0)
            _flyDuration = Math.Clamp(Vector3.Distance(FromLocalPos, ToLocalPos) / FlySpeed, FlyMinDuration, FlyMaxDuration);
        return _flyDuration;
    }
}
