namespace Cinderhold.Engine;

/// <summary>
/// The value of a part that a curve changes. Positions and angles are added to the drawn pose; scales and colors are multiplied.
/// </summary>
public enum SkeletonValue { X, Y, Rotation, ScaleX, ScaleY, Red, Green, Blue, Alpha }

/// <summary>The change of one value of a part during a clip.</summary>
[Authored]
public sealed class SkeletonCurve
{
    public int Part;
    public SkeletonValue Value;
    public AnimationCurve Keys = new();
}
