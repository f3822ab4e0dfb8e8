using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The largest camera scale at which a level of the terrain's detail is shown.</summary>
[Authored]
public class TerrainLODConfig
{
    public float maxZ;
}
