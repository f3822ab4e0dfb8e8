using System.Numerics;

namespace Cinderhold;

/// <summary>Between the grids of the world and the plane that is drawn, which is centered on one city and mirrored in x.</summary>
public static partial class MapUtils
{
    public static int userMapCityX, userMapCityY;

    public static Vector3 GlobalGridPosToWorldPos(int gx, int gy) => new(userMapCityX - gx - 0.5f, gy - userMapCityY + 0.5f, 0);
}
