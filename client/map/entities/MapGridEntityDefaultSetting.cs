using System;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>How a kind of entity is anchored and scaled in each view state.</summary>
[Authored]
public class MapGridEntityDefaultSetting
{
    public MapGridEntityLodState[] stateMap = [];

    public MapEntityViewState GetLodState(MapObjectDisplayType displayType, int curLod, float viewDistance) =>
        curLod switch { < 2 => MapEntityViewState.Near, 2 => MapEntityViewState.Middle, _ => MapEntityViewState.Far };

    public MapGridEntityLodState? GetStateSetting(MapEntityViewState state) => Array.Find(stateMap, entry => entry.state == state);
}
