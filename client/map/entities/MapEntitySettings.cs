using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>Stores the settings of the entities in a scene.</summary>
public class MapEntitySettings : Component
{
    public MapGridEntityDefaultSetting[] settings = [];
}
