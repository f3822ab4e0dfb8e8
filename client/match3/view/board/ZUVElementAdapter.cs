using System.Numerics;

namespace Cinderhold;

/// <summary>
/// Texture coordinates for the ground of sand, jam and similar elements. The texture has a tile for each shape, and optionally four
/// variants of the full tile.
/// </summary>
public sealed class ZUVElementAdapter(bool hasDecoratio) : IUVAdapter
{
    private const float border = 0.01f, Width = 0.25f;

    private readonly ZConsistentRandom _rand = new(0);
    private readonly bool _hasDecoration = hasDecoratio;

    public Vector2 GetUV(int x, int y, int id, int index)
    {
        if (id > 3) return new(1, 0);
        index &= 15;
        if (index == 15 && _hasDecoration)
        {
            // The seed depends on the position, so that all corners of a tile get the same variant.
            _rand.SetSeed(x + y + 10000);
            index += _rand.Range(0, 4);
        }
        float height = _hasDecoration ? 0.2f : 0.25f;
        float left = index % 4 * Width, bottom = index / 4 * height;
        return new(id % 2 == 1 ? left + Width - border : left + border, id / 2 == 1 ? bottom + height - border : bottom + border);
    }
}
