/*
 * Wraps one BuidlingConfig in a data asset, starting with default values.
 */
using Cinderhold.Engine;

namespace Cinderhold;

public class BuildingConfigAsset : DataAsset
{
    public BuidlingConfig config = new();
}
