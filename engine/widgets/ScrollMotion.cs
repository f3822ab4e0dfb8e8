using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>How scrolled content goes on by itself: with the speed of the finger that flung it, or after the wheel.</summary>
internal sealed class ScrollMotion
{
    /// <summary>Units a second below which a fling has ended.</summary>
    private const float Slowest = 12;
    private const float WheelStrength = 14;

    private Vector3 _sinceFrame;

    public Vector3 Speed;

    /// <summary>What the wheel asked for and was not gone yet.</summary>
    public Vector3 Owed;

    public bool IsMoving => Speed != Vector3.Zero || Owed != Vector3.Zero;

    public void Stop() => Speed = Owed = _sinceFrame = Vector3.Zero;

    /// <summary>The finger took the content along.</summary>
    public void Follow(Vector3 way) => _sinceFrame += way;

    /// <summary>Once in each frame in which the finger is down: takes on its speed, and loses it when the finger rests.</summary>
    public void Rest(float time)
    {
        if (time <= 0) return;
        // About the last twentieth of a second counts.
        Speed = Vector3.Lerp(Speed, _sinceFrame / time, WidgetMath.SpringLerp(30, time));
        _sinceFrame = Vector3.Zero;
    }

    public void LetGo(float amount)
    {
        Speed *= amount;
        if (Speed.Length() < Slowest) Speed = Vector3.Zero;
        _sinceFrame = Vector3.Zero;
    }

    /// <summary>The way of one frame.</summary>
    public Vector3 Step(float dampenStrength, float time)
    {
        var way = WidgetMath.SpringDampen(ref Speed, dampenStrength, time);
        if (Speed.Length() < Slowest) Speed = Vector3.Zero;
        var wheeled = Owed * WidgetMath.SpringLerp(WheelStrength, time);
        if (Owed.Length() < 0.5f) wheeled = Owed;
        Owed -= wheeled;
        return way + wheeled;
    }
}
