using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Stores an animation curve for the scripts.</summary>
public class AnimationCurveGetter : Component
{
    public AnimationCurve curve = new();
}
