/*
 * Names what a step points at; the numbers, gaps included, must match "targetType".
 */
namespace Cinderhold;

public enum TutorialTargetType
{
    None = 0,
    Npc = 1,
    PointBuilding = 2,
    Collect = 3,
    UnlockArea = 6,
    Building = 8,
    TilePoint = 11,
    CameraArea = 12,
    WorldPos = 13,
    CameraScale = 14,
    Timeline = 16,
}
