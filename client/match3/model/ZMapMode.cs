namespace Cinderhold;

/// <summary>What a page's limit counts: moves or seconds.</summary>
public enum ZMapMode : ushort
{
    MOVE = 0,
    TIME = 1,
}
