namespace Cinderhold;

/// <summary>The place within a layer of a cell. Everything the game makes stands in the center.</summary>
public enum ZCellShape : uint
{
    CENTER = 0,
    WEST = 1,
    SOUTH = 2,
}
