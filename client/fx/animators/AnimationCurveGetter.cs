using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Holds a curve for scripts.</summary>
public class AnimationCurveGetter : Component
{
    public AnimationCurve curve = new();
}
