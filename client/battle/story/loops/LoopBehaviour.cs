using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Names the stretch of a <see cref="LoopClip"/>.</summary>
public class LoopBehaviour : PlayableBehavior
{
    public string marker = "";
}
