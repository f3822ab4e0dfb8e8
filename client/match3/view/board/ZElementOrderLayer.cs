namespace Cinderhold;

/// <summary>Where the layers of elements begin in the drawing order of the board.</summary>
public static class ZElementOrderLayer
{
    public const int Ground = 100;
    public const int Middle = 400;
    public const int Top = 1000;
}
