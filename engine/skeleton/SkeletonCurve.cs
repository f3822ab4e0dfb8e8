namespace Cinderhold.Engine;

/// <summary>What of a part a curve changes. All of it is added to the part as it is drawn, or multiplied with it.</summary>
public enum SkeletonValue { X, Y, Rotation, ScaleX, ScaleY, Red, Green, Blue, Alpha }

/// <summary>How one value of a part changes in the course of a clip.</summary>
[Authored]
public sealed class SkeletonCurve
{
    public int Part;
    public SkeletonValue Value;
    public AnimationCurve Keys = new();
}
