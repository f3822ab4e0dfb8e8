using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>How long something on a template moves and how; scripts read it.</summary>
public class TweenParam : Component
{
    public float time;
    public Ease easeCurve;
}
