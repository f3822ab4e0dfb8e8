using System.Numerics;

namespace Cinderhold;

/// <summary>
/// Texture coordinates for the ground of the board. Six tiles are mirrored to form all fifteen shapes, and each exists in both
/// colors of the checkerboard.
/// </summary>
public sealed class ZUVGroundAdapter : IUVAdapter
{
    private const float border = 0.01f;
    private const int Columns = 3, Rows = 4;

    /// <summary>A transparent part of the texture.</summary>
    private static readonly Vector2[] empty = [new(0.95f, 0.15f), new(0.955f, 0.15f), new(0.95f, 0.155f), new(0.955f, 0.155f)];

    // The tile for each combination of cells, and how it is mirrored. FlipOdd selects the other color.
    private static readonly (int Tile, bool FlipX, bool FlipY, bool FlipOdd)[] _tiles =
    [
        (0, false, false, false), (0, false, false, false), (0, true, false, true), (1, false, false, false),
        (0, false, true, true), (2, false, false, false), (3, true, false, true), (4, true, false, true),
        (0, true, true, false), (3, false, false, false), (2, true, false, true), (4, false, false, false),
        (1, false, true, true), (4, true, true, false), (4, false, true, true), (5, false, false, false),
    ];

    public Vector2 GetUV(int x, int y, int id, int index)
    {
        if (index is < 1 or > 15) return empty[id];
        if (id > 3) return new(1, 0);

        int tile = ConvertIndex(index, out bool flipX, out bool flipY, out bool flipOdd);
        int column = tile % Columns, row = tile / Columns;
        bool right = id % 2 == 1 != flipX, top = id / 2 == 1 != flipY;
        float u = right ? (column + 1f) / Columns - border : (float)column / Columns + border;
        float v = top ? (row + 1f) / Rows - border : (float)row / Rows + border;
        bool otherColor = (x + y) % 2 == (flipOdd ? 1 : 0);
        return new(u, otherColor ? v + 0.5f : v);
    }

    /// <summary>Returns the tile for a combination of cells, and how it is mirrored.</summary>
    public static int ConvertIndex(int index, out bool flipX, out bool flipY, out bool flipOdd)
    {
        (int tile, flipX, flipY, flipOdd) = _tiles[index];
        return tile;
    }
}
