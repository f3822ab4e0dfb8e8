using System;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>The anchors and the scale of a kind of entity in each view state.</summary>
[Authored]
public class MapGridEntityDefaultSetting
{
    public MapGridEntityLodState[] stateMap = [];

    public MapEntityViewState GetLodState(MapObjectDisplayType displayType, int curLod, float viewDistance) =>
        curLod switch { < 2 => MapEntityViewState.Near, 2 => MapEntityViewState.Middle, _ => MapEntityViewState.Far };

    public MapGridEntityLodState? GetStateSetting(MapEntityViewState state) => Array.Find(stateMap, entry => entry.state == state);
}
