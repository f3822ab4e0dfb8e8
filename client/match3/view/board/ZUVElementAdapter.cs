using System.Numerics;

namespace Cinderhold;

/// <summary>The tiles of sand, jam and the like: a drawing for each shape, and perhaps four more for cells in the middle.</summary>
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
            // All corners of a tile must come to the same drawing.
            _rand.SetSeed(x + y + 10000);
            index += _rand.Range(0, 4);
        }
        float height = _hasDecoration ? 0.2f : 0.25f;
        float left = index % 4 * Width, bottom = index / 4 * height;
        return new(id % 2 == 1 ? left + Width - border : left + border, id / 2 == 1 ? bottom + height - border : bottom + border);
    }
}
