/*
 * Names the events that can start a guide; GuideGroupMeta casts the "trigger" column to it, so the
 * numbers must stay fixed.
 */
namespace Cinderhold;

public enum TutorialTrigger
{
    Sequence = 0,
    Building = 1,
    Task = 2,
    OpenView = 3,
    FirstAttackNpc = 4,
    StationHero = 5,
    BuildingLevelUp = 6,
    FirstSoldierTrainning = 7,
    UnlockLand = 8,
    UnRepairedCityHall = 9,
    ChapterTaskComplete = 10,
    Match3Level = 11,
    UnlockFog = 12,
    InCityCollected = 13,
    CheckArmyWorkQueue = 14,
}
