/*
 * Creates normal buildings for the entity pool, with 30 cached by default.
 */
using ZAD.Framework.Map;

namespace ZAD.Game.Map.City;

public class DefaultBuildingEntityPool : MapEntityPool
{
    public override int defaultCacheCount => 30;

    public override MapEntity Create() => new DefaultBuildingEntity();
}
