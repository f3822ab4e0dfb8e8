namespace Cinderhold;

/// <summary>How a piece arrives in a cell.</summary>
public enum ZEraseDropType
{
    /// <summary>Falls or slides in from a neighbor.</summary>
    NORMAL = 0,
    /// <summary>Is made in this very cell by a spawner.</summary>
    GENERATE = 1,
    /// <summary>Falls across a gap in the board.</summary>
    AIR = 2,
    /// <summary>Comes out of a worm hole.</summary>
    TRANS = 3,
}
