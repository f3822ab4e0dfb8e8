using System;

namespace Cinderhold.Engine;

/// <summary>
/// The texture that holds a font's glyphs, arranged in rows. When it is full, its size doubles; at the largest size it is cleared.
/// </summary>
internal sealed class GlyphAtlas
{
    private const int FirstSize = 512, LargestSize = 4096;

    // The distance between two glyphs, so that texture filtering does not mix them.
    private const int Gap = 2;

    private int _x = Gap, _y = Gap, _rowHeight;

    public Texture2D Texture { get; } = new(FirstSize, FirstSize, TextureFormat.Alpha8) { Name = "glyphs" };

    /// <summary>Changes with the texture's size, after which a pixel has other texture coordinates.</summary>
    public int SizeChanges { get; private set; }

    /// <summary>Copies a glyph into the texture. False when the texture is full at its largest size and must be cleared.</summary>
    public bool TryAdd(GlyphImage image, out RectInt place)
    {
        place = default;
        while (!FindPlace(image.Width, image.Height, out place))
            if (!Grow()) return false;
        for (int row = 0; row < image.Height; row++)
            image.Opacity.AsSpan(row * image.Width, image.Width).CopyTo(Texture.Pixels[((place.Y + row) * Texture.Width + place.X)..]);
        Texture.Apply(place);
        return true;
    }

    public void Clear()
    {
        _x = Gap;
        _y = Gap;
        _rowHeight = 0;
        Texture.Pixels.Clear();
        Texture.Apply();
    }

    private bool FindPlace(int width, int height, out RectInt place)
    {
        if (_x + width + Gap > Texture.Width)
        {
            _x = Gap;
            _y = _y + _rowHeight + Gap;
            _rowHeight = 0;
        }
        place = new RectInt(_x, _y, width, height);
        if (place.XMax + Gap > Texture.Width || place.YMax + Gap > Texture.Height) return false;
        _x += width + Gap;
        _rowHeight = Math.Max(_rowHeight, height);
        return true;
    }

    private bool Grow()
    {
        int width = Texture.Width, height = Texture.Height;
        if (width == LargestSize && height == LargestSize) return false;
        var old = Texture.Pixels.ToArray();
        // The height is doubled before the width, so that existing rows stay valid.
        if (height == width) Texture.Resize(width, height * 2);
        else Texture.Resize(width * 2, height);
        for (int row = 0; row < height; row++) old.AsSpan(row * width, width).CopyTo(Texture.Pixels[(row * Texture.Width)..]);
        Texture.Apply();
        SizeChanges++;
        return true;
    }
}
