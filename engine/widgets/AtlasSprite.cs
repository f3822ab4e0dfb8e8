using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>A sprite of an atlas, measured in pixels from the atlas's top left corner.</summary>
public sealed class AtlasSprite(string name, int x, int y, int width, int height, Vector4 border = default)
{
    public string name { get; } = name;
    public int x { get; } = x;
    public int y { get; } = y;
    public int width { get; } = width;
    public int height { get; } = height;

    /// <summary>The borders that keep their size when the sprite is stretched: left, bottom, right, top.</summary>
    public Vector4 border { get; } = border;

    /// <summary>The left, lower, right and upper edge as texture coordinates.</summary>
    public Vector4 UvIn(Texture texture)
    {
        float toU = 1f / System.Math.Max(1, texture.Width), toV = 1f / System.Math.Max(1, texture.Height);
        return new(x * toU, 1 - (y + height) * toV, (x + width) * toU, 1 - y * toV);
    }
}
