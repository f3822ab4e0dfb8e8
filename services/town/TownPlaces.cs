namespace Cinderhold.Services.Towns;

/// <summary>The grids of the world on which real players' towns are founded: a square spiral from the world's middle.</summary>
public static class TownPlaces
{
    public const int Middle = 600, Apart = 6;

    /// <param name="number">How many towns were founded before.</param>
    public static (int X, int Y) Of(int number)
    {
        int x = 0, y = 0, stepX = 0, stepY = -1;
        for (int i = 0; i < number; i++)
        {
            bool isCorner = x == y || x < 0 && x == -y || x > 0 && x == 1 - y;
            if (isCorner) (stepX, stepY) = (-stepY, stepX);
            (x, y) = (x + stepX, y + stepY);
        }
        return (Middle + x * Apart, Middle + y * Apart);
    }
}
