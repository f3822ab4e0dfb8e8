using System;
using System.Collections.Generic;
using System.Text;

namespace Cinderhold.Engine;

/// <summary>
/// A typeface with a texture of glyphs. <see cref="Advance"/> measures text in any size. To draw text sharply, use glyphs of the
/// size in pixels at which it appears: call <see cref="Request"/> for the whole text, then <see cref="GetGlyph"/> for each
/// character.
/// </summary>
public sealed class Font : EngineObject
{
    public const int MaxSize = 256;

    private readonly record struct Key(int CodePoint, int Size, FontStyle Style)
    {
        // Every glyph that is drawn is looked up by its key, hundreds in a frame.
        public override int GetHashCode() => CodePoint << 11 ^ Size << 2 ^ (int)Style;
    }

    private readonly record struct Entry(GlyphImage Image, RectInt Place, float Advance);

    private static Font? _default;

    private readonly IFontFace _normal, _bold;
    private readonly Dictionary<Key, Entry> _glyphs = [];
    private readonly GlyphAtlas _atlas = new();
    private int _changes;

    /// <param name="bold">The face for the bold styles; without one, the normal face is used.</param>
    public Font(IFontFace normal, IFontFace? bold = null)
    {
        (_normal, _bold) = (normal, bold ?? normal);
        Name = normal.Family;
    }

    /// <summary>Reads font files. The desktop program sets it; without it, all characters are boxes.</summary>
    public static IFontReader? Reader { get; set; }

    /// <summary>The game's typeface, with Latin and Chinese glyphs. Its normal style is bold, and its bold style is black.</summary>
    public static Font Default => _default ??= FromMachine("Noto Sans CJK SC");

    /// <summary>Raised when glyphs have moved in the texture. Whoever shows text must then create its geometry again.</summary>
    public event Action<Font>? Rebuilt;

    /// <summary>How often the glyphs of any font have moved.</summary>
    internal static int Rebuilds { get; private set; }

    public Texture2D Texture => _atlas.Texture;

    /// <summary>
    /// The distances from the baseline to the top and, as a negative number, to the bottom, as shares of the font size.
    /// </summary>
    public float Ascent => _normal.Ascent;
    public float Descent => _normal.Descent;
    public float LineHeight => Ascent - Descent;

    /// <summary>Returns a font that is installed on the machine. When it is missing, this is logged and boxes are shown.</summary>
    public static Font FromMachine(string family)
    {
        if (Reader?.FindInstalled(family, black: false) is { } face) return new Font(face, Reader.FindInstalled(family, black: true));
        Log.Warning($"no font '{family}' on this machine; characters are shown as boxes");
        return new Font(new BoxFace());
    }

    /// <summary>Creates a font from a font file, which may contain several faces.</summary>
    public static Font FromFile(byte[] file, int face, string place)
    {
        if (Reader?.Read(file, face) is { } read) return new Font(read);
        Log.Error($"{place}: no font that can be read, or it has no face {face}; characters are shown as boxes");
        return new Font(new BoxFace());
    }

    public bool Has(int codePoint) => _normal.Has(codePoint);

    /// <summary>The width of a character, in the unit of the size. There is no kerning.</summary>
    public float Advance(int codePoint, float size, FontStyle style = FontStyle.Normal) => Face(style).Advance(codePoint) * size;

    /// <summary>Adds all characters of a text to the texture, at a size in pixels up to <see cref="MaxSize"/>.</summary>
    public void Request(ReadOnlySpan<char> text, int pixelSize, FontStyle style = FontStyle.Normal)
    {
        int changes = _changes;
        // If the texture had to be cleared for the last characters, the first ones are missing and are added again.
        for (int round = 0, before = -1; round < 2 && before != _changes; round++)
        {
            before = _changes;
            foreach (var rune in text.EnumerateRunes()) Find(new Key(rune.Value, pixelSize, style));
        }
        if (changes != _changes) TellRebuilt();
    }

    public Glyph GetGlyph(int codePoint, int pixelSize, FontStyle style = FontStyle.Normal)
    {
        int changes = _changes;
        var (image, place, advance) = Find(new Key(codePoint, pixelSize, style));
        if (changes != _changes) TellRebuilt();
        float width = Texture.Width, height = Texture.Height;
        return new Glyph(new Rect(image.X, image.Y, image.Width, image.Height),
            new Rect(place.X / width, place.Y / height, place.Width / width, place.Height / height), advance);
    }

    private void TellRebuilt()
    {
        Rebuilds++;
        Rebuilt?.Invoke(this);
    }

    private Entry Find(Key key)
    {
        if (_glyphs.TryGetValue(key, out var known)) return known;
        int size = Math.Clamp(key.Size, 0, MaxSize);
        var face = Face(key.Style);
        var image = size == 0 ? default : face.Draw(key.CodePoint, size, key.Style is FontStyle.Italic or FontStyle.BoldItalic);
        RectInt place = default;
        if (image.Opacity is { Length: > 0 })
        {
            int resized = _atlas.SizeChanges;
            if (!_atlas.TryAdd(image, out place))
            {
                _glyphs.Clear();
                _atlas.Clear();
                _atlas.TryAdd(image, out place);
                _changes++;
            }
            _changes += _atlas.SizeChanges - resized;
            image = image with { Opacity = [] }; // the texture now holds the pixels
        }
        return _glyphs[key] = new Entry(image, place, face.Advance(key.CodePoint) * size);
    }

    private IFontFace Face(FontStyle style) => style is FontStyle.Bold or FontStyle.BoldItalic ? _bold : _normal;
}
