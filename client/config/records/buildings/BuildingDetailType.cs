/*
 * GroupMeta casts the number in the table's detailType column straight to these values.
 */
namespace Cinderhold;

public enum BuildingDetailType
{
    Invalid = -1,
    Normal = 1,
    Barracks = 2,
    UnableUpgrade = 3,
    UnlockBuildings = 4,
}
