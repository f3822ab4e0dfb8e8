using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// Characters that were drawn as pictures: each is a sprite of an atlas, named by the character after a prefix, such as
/// "gold_7". It may also stand for a typeface, or for another font that took its place.
/// </summary>
public sealed class BitmapFont : Component
{
    private readonly Dictionary<int, AtlasSprite?> _glyphs = [];
    private readonly List<BitmapSymbol> _symbols = [];

    public WidgetAtlas? atlas;
    public string prefix = "";
    /// <summary>The font size at which the pictures have their own size.</summary>
    public int DrawnSize = 16;
    /// <summary>Room between characters at that size.</summary>
    public int LetterGap;
    /// <summary>Used in place of this font.</summary>
    public BitmapFont? StandsFor;
    /// <summary>A typeface that this font only stands for.</summary>
    public Font? LetterFont;

    /// <summary>The font at the end of the chain of replacements.</summary>
    public BitmapFont Final
    {
        get
        {
            var font = this;
            // A font that replaces itself in a circle is taken as it is.
            for (int i = 0; i < 8 && font.StandsFor != null; i++) font = font.StandsFor;
            return font;
        }
    }

    public bool HasGlyph(int code) => LetterFont != null ? LetterFont.Has(code) : GetGlyph(code) != null;

    /// <summary>The symbol whose characters stand at a place in a text.</summary>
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

    /// <summary>In parts of the font size.</summary>
    internal float Advance(int code) =>
        GetGlyph(code) is { } glyph ? (glyph.width * atlas!.pixelSize + LetterGap) / Math.Max(1, DrawnSize) : code == ' ' ? 0.3f : 0;
}
