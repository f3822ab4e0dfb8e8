using System;

namespace Cinderhold;

/// <summary>A step on the board. The horizontal part lies in the two low bits, the vertical part in bits 4 and 5;
/// a diagonal is both.</summary>
[Flags]
public enum ZDirection : byte
{
    NONE = 0,
    LEFT = 1,
    RIGHT = 2,
    TOP = 16,
    BOTTOM = 32,
    LEFT_TOP = LEFT | TOP,
    RIGHT_TOP = RIGHT | TOP,
    LEFT_BOTTOM = LEFT | BOTTOM,
    RIGHT_BOTTOM = RIGHT | BOTTOM,
}
