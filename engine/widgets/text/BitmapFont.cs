using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// A font whose characters are sprites of an atlas, named by a prefix and the character, such as "gold_7". It can also refer to a
/// typeface, or to another bitmap font that replaces it.
/// </summary>
public sealed class BitmapFont : Component
{
    private readonly Dictionary<int, AtlasSprite?> _glyphs = [];
    private readonly List<BitmapSymbol> _symbols = [];

    public WidgetAtlas? atlas;
    public string prefix = "";
    /// <summary>The font size at which the sprites appear in their own size.</summary>
    public int DrawnSize = 16;
    /// <summary>The distance between characters at that size.</summary>
    public int LetterGap;
    /// <summary>The font that is used instead of this one.</summary>
    public BitmapFont? StandsFor;
    /// <summary>The typeface that is used instead of sprites.</summary>
    public Font? LetterFont;

    /// <summary>The font at the end of the chain of replacements.</summary>
    public BitmapFont Final
    {
        get
        {
            var font = this;
            // The limit ends the loop when fonts replace each other in a circle.
            for (int i = 0; i < 8 && font.StandsFor != null; i++) font = font.StandsFor;
            return font;
        }
    }

    public bool HasGlyph(int code) => LetterFont != null ? LetterFont.Has(code) : GetGlyph(code) != null;

    /// <summary>Finds the symbol whose characters begin at a position of a text.</summary>
    public BitmapSymbol? MatchSymbol(string text, int at)
    {
        foreach (var symbol in _symbols)
            if (symbol.length > 0 && string.CompareOrdinal(text, at, symbol.sequence, 0, symbol.length) == 0 && symbol.Validate(atlas)) return symbol;
        return null;
    }

    internal AtlasSprite? GetGlyph(int code)
    {
        if (!_glyphs.TryGetValue(code, out var glyph)) _glyphs[code] = glyph = atlas == null ? null : atlas.GetSprite(prefix + char.ConvertFromUtf32(code));
        return glyph;
    }

    /// <summary>The width of a character, as a share of the font size.</summary>
    internal float Advance(int code) =>
        GetGlyph(code) is { } glyph ? (glyph.width * atlas!.pixelSize + LetterGap) / Math.Max(1, DrawnSize) : code == ' ' ? 0.3f : 0;
}
