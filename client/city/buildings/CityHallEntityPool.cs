/*
 * Creates city halls for the entity pool, with one cached by default.
 */
using ZAD.Framework.Map;

namespace ZAD.Game.Map.City;

public class CityHallEntityPool : MapEntityPool
{
    public override int defaultCacheCount => 1;

    public override MapEntity Create() => new CityHallEntity();
}
