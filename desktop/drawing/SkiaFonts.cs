using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;
using SkiaSharp;

namespace Cinderhold.Desktop;

/// <summary>Reads font files and draws their glyphs.</summary>
/// <param name="installed">Returns the paths of the installed font files.</param>
public sealed class SkiaFonts(Func<List<string>> installed) : IFontReader
{
    private readonly Lazy<List<string>> _files = new(installed);

    /// <summary>Makes the engine use this class for fonts. No window is needed.</summary>
    public static void Install() => Font.Reader ??= new SkiaFonts(SystemFonts.Files);

    public IFontFace? Read(byte[] file, int face)
    {
        using var data = SKData.CreateCopy(file);
        return SKTypeface.FromData(data, face) is { } typeface ? new SkiaFace(typeface) : null;
    }

    /// <summary>
    /// Finds an installed font of the family. If there is none, any bold font with the needed characters is used; for the black
    /// weight null is returned.
    /// </summary>
    public IFontFace? FindInstalled(string family, bool black)
    {
        // Opening a file is slow, so the file names are compared first: "Noto Sans CJK SC" is in NotoSansCJK-Bold.ttc or
        // NotoSansCJKsc-Bold.otf.
        string stem = string.Concat(family.Split(' ').Take(3));
        var ofFamily = _files.Value.FindAll(file => IsNamed(file, stem));
        bool IsFamily(SKTypeface face) => face.FamilyName.StartsWith(family, StringComparison.OrdinalIgnoreCase);

        var found = First(ofFamily.Where(file => IsNamed(file, black ? "Black" : "Bold")), IsFamily);
        if (found == null && !black)
        {
            var others = _files.Value.OrderByDescending(file => IsNamed(file, "Sans")).ThenBy(file => IsNamed(file, "Mono"))
                .ThenBy(file => IsNamed(file, "Italic") || IsNamed(file, "Oblique")).ThenByDescending(file => IsNamed(file, "Bold")).ToList();
            found = First(ofFamily, IsFamily) ?? First(others, face => Has(face, "A火")) ?? First(others, face => Has(face, "Az9"));
        }
        return found == null ? null : new SkiaFace(found);
    }

    private static bool IsNamed(string file, string word) => Path.GetFileName(file).Contains(word, StringComparison.OrdinalIgnoreCase);

    private static bool Has(SKTypeface face, string characters)
    {
        using var font = new SKFont(face);
        return font.ContainsGlyphs(characters);
    }

    /// <summary>Returns the first matching font. A collection file contains one for each country.</summary>
    private static SKTypeface? First(IEnumerable<string> files, Func<SKTypeface, bool> fits)
    {
        foreach (string file in files)
            for (int index = 0; SKTypeface.FromFile(file, index) is { } face; index++)
            {
                if (fits(face)) return face;
                face.Dispose();
            }
        return null;
    }
}
