using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>How large the things on the map are drawn from afar; read by scripts.</summary>
[Authored]
public class BuidlingConfig
{
    public float maxHallScale;
    public List<TerrainLODConfig> terrainLodConfigs = [];
    public MapNodeItemScaleConfig? resNodeScale;
}
