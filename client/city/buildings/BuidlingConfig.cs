using System.Collections.Generic;

namespace Cinderhold;

/// <summary>How large the things on the map are drawn from afar; read by scripts.</summary>
public class BuidlingConfig
{
    public float maxHallScale;
    public List<TerrainLODConfig> terrainLodConfigs = [];
    public MapNodeItemScaleConfig? resNodeScale;
}
