namespace Cinderhold;

/// <summary>The shapes of a match. The value is also the weight of a pattern.</summary>
public enum PatternName
{
    NONE = 0,
    FIVE_ONE_LINE = 1,
    FOUR_ONE_LINE_H = 2,
    FOUR_ONE_LINE_V = 3,
    L_STYLE = 4,
    T_STYLE = 5,
    CROSS_STYLE = 6,
    SQUARE = 7,
    THREE = 8,
    COUNT = 9,
}
