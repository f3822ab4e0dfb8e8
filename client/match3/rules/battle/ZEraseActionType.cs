using System;

namespace Cinderhold;

/// <summary>Gestures on the board.</summary>
[Flags]
public enum ZEraseActionType : uint
{
    NONE = 0,
    DRAG = 1,
    TAP = 2,
    DOUBLE_TAP = 4,
    SLIDE = 8,
    ALL = 15,
}
