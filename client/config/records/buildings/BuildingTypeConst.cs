/*
 * BuildingTypeMeta stores these values as its type; COUNT leaves out INVALID.
 */
namespace Cinderhold;

public static class BuildingTypeConst
{
    public const byte INVALID = 0;
    public const byte CONSTRUCTION = 1;
    public const byte ECONOMY = 2;
    public const byte MILITARY = 3;
    public const byte COUNT = 3;
}
