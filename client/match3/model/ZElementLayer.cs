namespace Cinderhold;

/// <summary>The three things a cell can stack, from top to bottom: a cover, the piece itself, the ground beneath it.</summary>
public enum ZElementLayer : uint
{
    Top = 0,
    OBJECT = 1,
    SAND = 2,
}
