using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The data of a <see cref="LoopClip"/> at runtime.</summary>
public class LoopBehaviour : PlayableBehavior
{
    public string marker = "";
}
