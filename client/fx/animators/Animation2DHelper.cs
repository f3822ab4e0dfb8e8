using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Notes what a flat figure does and where it looks.</summary>
public class Animation2DHelper : Component
{
    public int state;
    public int defaultDir;
}
