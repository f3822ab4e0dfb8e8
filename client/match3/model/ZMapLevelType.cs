namespace Cinderhold;

/// <summary>The kinds of levels. The kind decides which battle screen is used and how the battle ends.</summary>
public enum ZMapLevelType : ushort
{
    NORMAL = 1,
    KING = 2,
    STORY = 3,
    Massif = 4,
    Boss = 5,
    Zombie = 6,
}
