/*
 * Numbers the six colors from 1 up and keeps 0 for none.
 */
namespace Cinderhold;

public enum ZEraseElementColor : uint
{
    None = 0,
    Blue = 1,
    Yellow = 2,
    White = 3,
    Green = 4,
    Red = 5,
    Purple = 6,
}
