using System.Numerics;

namespace Cinderhold;

/// <summary>Knows which part of a texture a tile of the ground shows.</summary>
public interface IUVAdapter
{
    /// <param name="id">The corner: 0 lower left, 1 lower right, 2 upper left, 3 upper right.</param>
    /// <param name="index">Which of the cells around the tile are there: 1 lower left, 2 lower right, 4 upper left, 8 upper right.</param>
    Vector2 GetUV(int x, int y, int id, int index);
}
