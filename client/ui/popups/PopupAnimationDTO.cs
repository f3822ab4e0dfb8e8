using System;

namespace Cinderhold;

/// <summary>How long the transition of one popup takes, in seconds; below 0 as long as it usually does.</summary>
public struct PopupAnimationDTO(float duration) : IEquatable<PopupAnimationDTO>
{
    public static PopupAnimationDTO defaultDTO = new(-1);

    public float duration = duration;

    public readonly bool Equals(PopupAnimationDTO other) => MathF.Abs(other.duration - duration) <= float.Epsilon;
    public override readonly bool Equals(object? obj) => obj is PopupAnimationDTO other && Equals(other);
    public override readonly int GetHashCode() => duration.GetHashCode();
}
