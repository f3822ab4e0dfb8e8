using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Up to which camera scale one degree of the terrain's detail is shown.</summary>
[Authored]
public class TerrainLODConfig
{
    public float maxZ;
}
