using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The movement of scrolled content after the finger was lifted or the wheel was turned.</summary>
internal sealed class ScrollMotion
{
    /// <summary>The speed in units a second at which a glide ends.</summary>
    private const float Slowest = 12;
    private const float WheelStrength = 14;

    private Vector3 _sinceFrame;

    public Vector3 Speed;

    /// <summary>The distance requested by the wheel that is still to be scrolled.</summary>
    public Vector3 Owed;

    public bool IsMoving => Speed != Vector3.Zero || Owed != Vector3.Zero;

    public void Stop() => Speed = Owed = _sinceFrame = Vector3.Zero;

    /// <summary>Adds the distance by which the finger has moved the content.</summary>
    public void Follow(Vector3 way) => _sinceFrame += way;

    /// <summary>Called once in each frame while the finger is down. Measures its speed, which is lost when the finger rests.</summary>
    public void Rest(float time)
    {
        if (time <= 0) return;
        // The average covers about the last twentieth of a second.
        Speed = Vector3.Lerp(Speed, _sinceFrame / time, WidgetMath.SpringLerp(30, time));
        _sinceFrame = Vector3.Zero;
    }

    public void LetGo(float amount)
    {
        Speed *= amount;
        if (Speed.Length() < Slowest) Speed = Vector3.Zero;
        _sinceFrame = Vector3.Zero;
    }

    /// <summary>The distance for one frame.</summary>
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
