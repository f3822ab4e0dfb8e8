/*
 * Names the arrow directions of a step; numbers must match "ArrowDirection".
 */
namespace Cinderhold;

public enum UIArrowDirection
{
    Invalid = -1,
    UpToDown = 0,
    DownToUp = 1,
    LeftToRight = 2,
    RightToLeft = 3,
    TopRight = 4,
    BottomRight = 5,
    TopLeft = 6,
    BottomLeft = 7,
}
