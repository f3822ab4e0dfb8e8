namespace Cinderhold;

/// <summary>The first sorting orders of the element layers.</summary>
public static class ZElementOrderLayer
{
    public const int Ground = 100;
    public const int Middle = 400;
    public const int Top = 1000;
}
