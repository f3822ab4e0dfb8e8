namespace Cinderhold;

/// <summary>The kind of battle a level belongs to. It chooses the battle screen and how the battle ends.</summary>
public enum ZMapLevelType : ushort
{
    NORMAL = 1,
    KING = 2,
    STORY = 3,
    Massif = 4,
    Boss = 5,
    Zombie = 6,
}
