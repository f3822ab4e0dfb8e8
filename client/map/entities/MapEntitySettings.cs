using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>Holds the entities' settings in a scene.</summary>
public class MapEntitySettings : Component
{
    public MapGridEntityDefaultSetting[] settings = [];
}
