using System.Collections.Generic;
using System.IO;
using Cinderhold.Engine;
using SkiaSharp;

namespace Cinderhold.Desktop;

/// <summary>Reads font files and draws their glyphs.</summary>
public sealed class SkiaFonts : IFontReader
{
    // The bold and the black cut of a family, as Debian's packages lay them down; a collection has a face for each country.
    private static readonly Dictionary<string, (string Bold, string Black, int Face)> _installed = new()
    {
        ["Noto Sans CJK SC"] = ("/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc", "/usr/share/fonts/opentype/noto/NotoSansCJK-Black.ttc", 2),
    };

    /// <summary>Lets the engine read fonts; it needs no window.</summary>
    public static void Install() => Font.Reader ??= new SkiaFonts();

    public IFontFace? Read(byte[] file, int face)
    {
        using var data = SKData.CreateCopy(file);
        return SKTypeface.FromData(data, face) is { } typeface ? new SkiaFace(typeface) : null;
    }

    public IFontFace? FindInstalled(string family, bool black)
    {
        if (!_installed.TryGetValue(family, out var files)) return null;
        string file = black ? files.Black : files.Bold;
        return File.Exists(file) && SKTypeface.FromFile(file, files.Face) is { } typeface ? new SkiaFace(typeface) : null;
    }
}
