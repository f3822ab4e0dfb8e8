using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Holds the state and the direction of a flat figure.</summary>
public class Animation2DHelper : Component
{
    public int state;
    public int defaultDir;
}
