using System.Numerics;

namespace Cinderhold;

/// <summary>Maps the tiles of a ground mesh to their parts of the texture.</summary>
public interface IUVAdapter
{
    /// <param name="id">The corner: 0 lower left, 1 lower right, 2 upper left, 3 upper right.</param>
    /// <param name="index">The sum of the cells around the tile that have ground: 1 lower left, 2 lower right, 4 upper left, 8
    /// upper right.</param>
    Vector2 GetUV(int x, int y, int id, int index);
}
