using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The sizes of map objects at greater distances. The scripts read them.</summary>
[Authored]
public class BuidlingConfig
{
    public float maxHallScale;
    public List<TerrainLODConfig> terrainLodConfigs = [];
    public MapNodeItemScaleConfig? resNodeScale;
}
