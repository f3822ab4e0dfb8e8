using System;

namespace Cinderhold;

/// <summary>
/// A direction on the board. The two low bits hold the horizontal part, bits 4 and 5 the vertical part; a diagonal has both.
/// </summary>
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
