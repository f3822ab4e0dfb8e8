using System;

namespace Cinderhold.Engine;

/// <summary>Reads and writes image files. The desktop program supplies an implementation.</summary>
public interface IImageCodec
{
    /// <summary>
    /// Decodes an image to pixels of four bytes, not premultiplied, the lowest row first. False when the bytes are not an image.
    /// </summary>
    bool TryDecode(ReadOnlySpan<byte> file, out int width, out int height, out byte[] pixels);

    byte[] EncodePng(int width, int height, ReadOnlySpan<byte> pixels);
}

/// <summary>Converts between image files and pixels, on any thread.</summary>
public static class Images
{
    public static IImageCodec? Codec { get; set; }

    public static bool TryDecode(ReadOnlySpan<byte> file, out int width, out int height, out byte[] pixels)
    {
        width = 0;
        height = 0;
        pixels = [];
        return file.Length > 0 && Codec != null && Codec.TryDecode(file, out width, out height, out pixels);
    }

    public static byte[] EncodePng(int width, int height, ReadOnlySpan<byte> pixels) =>
        (Codec ?? throw new InvalidOperationException("nothing is set that writes images")).EncodePng(width, height, pixels);

    public static byte[] EncodePng(Texture2D texture) => EncodePng(texture.Width, texture.Height, texture.Pixels);
}
