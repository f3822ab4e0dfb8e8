namespace Cinderhold;

/// <summary>The ways in which a piece can get into a cell.</summary>
public enum ZEraseDropType
{
    /// <summary>The piece falls or slides in from a neighboring cell.</summary>
    NORMAL = 0,
    /// <summary>A spawner makes the piece in the cell.</summary>
    GENERATE = 1,
    /// <summary>The piece falls across a gap in the board.</summary>
    AIR = 2,
    /// <summary>The piece comes out of a worm hole.</summary>
    TRANS = 3,
}
