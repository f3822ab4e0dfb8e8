namespace Cinderhold;

/// <summary>The layers of a cell from top to bottom: the cover, the piece and the ground.</summary>
public enum ZElementLayer : uint
{
    Top = 0,
    OBJECT = 1,
    SAND = 2,
}
