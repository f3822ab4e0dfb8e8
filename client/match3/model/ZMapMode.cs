namespace Cinderhold;

/// <summary>Whether a page is limited by moves or by seconds.</summary>
public enum ZMapMode : ushort
{
    MOVE = 0,
    TIME = 1,
}
