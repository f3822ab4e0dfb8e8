using System;

namespace Cinderhold;

/// <summary>The colors of towels, numbered from 0 in this order.</summary>
[Flags]
public enum RainBowColor
{
    None = 1,
    Blue = 2,
    Yellow = 4,
    White = 8,
    Green = 16,
    Red = 32,
    Purple = 64,
}
