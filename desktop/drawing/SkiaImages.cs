using System;
using Cinderhold.Engine;
using SkiaSharp;

namespace Cinderhold.Desktop;

/// <summary>Reads PNG, JPEG and WebP images, and writes PNG.</summary>
public sealed class SkiaImages : IImageCodec
{
    // The maximum width and height, since a small file could otherwise require gigabytes of memory.
    private const int LargestSide = 8192;

    /// <summary>Makes the engine use this class for images. No window is needed.</summary>
    public static void Install() => Images.Codec ??= new SkiaImages();

    public bool TryDecode(ReadOnlySpan<byte> file, out int width, out int height, out byte[] pixels)
    {
        width = 0;
        height = 0;
        pixels = [];
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null || codec.Info.Width > LargestSide || codec.Info.Height > LargestSide) return false;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var rows = new byte[info.BytesSize];
        unsafe
        {
            fixed (byte* to = rows)
                if (codec.GetPixels(info, (nint)to) != SKCodecResult.Success) return false;
        }
        width = info.Width;
        height = info.Height;
        pixels = TurnOver(rows, info.RowBytes);
        return true;
    }

    public byte[] EncodePng(int width, int height, ReadOnlySpan<byte> pixels)
    {
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var image = SKImage.FromPixelCopy(info, TurnOver(pixels, info.RowBytes));
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>Reverses the order of the rows: files start with the top row, textures with the bottom row.</summary>
    private static byte[] TurnOver(ReadOnlySpan<byte> rows, int rowLength)
    {
        var turned = new byte[rows.Length];
        for (int from = 0; from < rows.Length; from += rowLength) rows.Slice(from, rowLength).CopyTo(turned.AsSpan(rows.Length - from - rowLength));
        return turned;
    }
}
