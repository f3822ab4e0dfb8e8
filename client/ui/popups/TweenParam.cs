using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The duration and the curve of a movement, set in a template for scripts to read.</summary>
public class TweenParam : Component
{
    public float time;
    public Ease easeCurve;
}
