using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>Arranges pictures in one texture.</summary>
public static class AtlasWriter
{
    // Small windows use a copy of the texture at a quarter of its size, so neighboring pictures need a distance of several pixels.
    private const int Gap = 8, Seam = 2;
    private const int Widest = 8192;

    /// <summary>Writes the texture, and a sprite for each name. Several names may share a picture.</summary>
    public static void Write(PackedFileBuilder to, string texture, IReadOnlyList<(string Name, Picture Picture)> sprites, float pixelsPerUnit = 100)
    {
        var pictures = sprites.Select(sprite => sprite.Picture).Distinct().OrderByDescending(picture => picture.Height)
            .ThenBy(picture => picture.Name, StringComparer.Ordinal).ToList();
        var (width, height, places) = Arrange(pictures);
        var pixels = new byte[width * height * 4];
        foreach (var picture in pictures) Draw(picture, pixels, width, places[picture]);
        WriteTexture(to.Add(nameof(Texture2D), texture), width, height, pixels);
        foreach (var (name, picture) in sprites)
            WriteSprite(to.Add(nameof(Sprite), name), texture, picture, places[picture].X, places[picture].Y, pixelsPerUnit);
    }

    public static void WriteTexture(PackedWriter data, int width, int height, byte[] pixels)
    {
        data.WriteCount(width);
        data.WriteCount(height);
        data.WriteByte(1); // with mipmaps, for small windows
        PixelRuns.Write(data, pixels);
    }

    public static void WriteSprite(PackedWriter data, string texture, Picture picture, int x, int y, float pixelsPerUnit = 100)
    {
        data.WriteString("");
        data.WriteString(texture);
        foreach (float number in (ReadOnlySpan<float>)[x, y, picture.Width, picture.Height, picture.Pivot.X / picture.Width, picture.Pivot.Y / picture.Height,
            pixelsPerUnit * picture.Scale, picture.Border.X, picture.Border.Y, picture.Border.Z, picture.Border.W]) data.WriteFloat(number);
    }

    /// <summary>Arranges the pictures in rows by decreasing height, in a roughly square texture.</summary>
    private static (int Width, int Height, Dictionary<Picture, (int X, int Y)> Places) Arrange(List<Picture> pictures)
    {
        long area = pictures.Sum(picture => (long)(picture.Width + Gap) * (picture.Height + Gap));
        int width = Math.Max((int)Math.Sqrt(area * 1.05), pictures.Max(picture => picture.Width) + Gap);
        width = Math.Min(Widest, (width + 63) / 64 * 64);
        var places = new Dictionary<Picture, (int, int)>();
        int x = Gap / 2, y = Gap / 2, row = 0;
        foreach (var picture in pictures)
        {
            if (x + picture.Width + Gap / 2 > width)
            {
                (x, y) = (Gap / 2, y + row + Gap);
                row = 0;
            }
            places[picture] = (x, y);
            x += picture.Width + Gap;
            row = Math.Max(row, picture.Height);
        }
        return (width, (y + row + Gap / 2 + 63) / 64 * 64, places);
    }

    /// <summary>
    /// Copies a picture into the texture. Its outermost pixels are repeated around it, so that adjacent tiles show no seam.
    /// </summary>
    private static void Draw(Picture picture, byte[] pixels, int width, (int X, int Y) place)
    {
        for (int y = -Seam; y < picture.Height + Seam; y++)
        {
            var from = picture.Pixels.AsSpan(Math.Clamp(y, 0, picture.Height - 1) * picture.Width * 4, picture.Width * 4);
            var to = pixels.AsSpan(((place.Y + y) * width + place.X - Seam) * 4, (picture.Width + 2 * Seam) * 4);
            for (int i = 0; i < Seam; i++)
            {
                from[..4].CopyTo(to[(i * 4)..]);
                from[^4..].CopyTo(to[^((i + 1) * 4)..]);
            }
            from.CopyTo(to[(Seam * 4)..]);
        }
    }
}
