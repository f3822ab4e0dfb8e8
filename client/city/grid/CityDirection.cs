namespace Cinderhold;

/// <summary>The directions in the city's grid. Top is +y, and right is +x.</summary>
public static class CityDirection
{
    public const int NONE = 0, TOP_LEFT = 1, TOP = 2, TOP_RIGHT = 3, RIGHT = 4, BOTTOM_RIGHT = 5, BOTTOM = 6, BOTTOM_LEFT = 7, LEFT = 8;
}
