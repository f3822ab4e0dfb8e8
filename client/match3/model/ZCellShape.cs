namespace Cinderhold;

/// <summary>The position of an element within a layer of a cell. The game places every element in the center.</summary>
public enum ZCellShape : uint
{
    CENTER = 0,
    WEST = 1,
    SOUTH = 2,
}
