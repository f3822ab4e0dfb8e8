using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Stores the state and the direction of a 2D figure.</summary>
public class Animation2DHelper : Component
{
    public int state;
    public int defaultDir;
}
