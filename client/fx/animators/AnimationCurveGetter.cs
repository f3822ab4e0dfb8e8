using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Holds an animation curve that scripts read.</summary>
public class AnimationCurveGetter : Component
{
    public AnimationCurve curve = new();
}
