using System;

namespace Cinderhold;

/// <summary>The duration of a popup's transition in seconds; a negative value selects the transition's default.</summary>
public struct PopupAnimationDTO(float duration) : IEquatable<PopupAnimationDTO>
{
    public static PopupAnimationDTO defaultDTO = new(-1);

    public float duration = duration;

    public readonly bool Equals(PopupAnimationDTO other) => MathF.Abs(other.duration - duration) <= float.Epsilon;
    public override readonly bool Equals(object? obj) => obj is PopupAnimationDTO other && Equals(other);
    public override readonly int GetHashCode() => duration.GetHashCode();
}
