using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Cinderhold.Engine;

/// <summary>The settings that determine the layout of a text.</summary>
internal struct TextSettings
{
    public Font? Font;
    public BitmapFont? BitmapFont;
    public FontStyle Style;
    public bool Encoding;
    public EmojiProvider? Emojis;
    public bool Symbols;
    public Vector2 Spacing;
}

/// <summary>
/// Breaks a text into lines. The text is parsed once and can then be broken for any size and width, as is necessary to shrink a
/// text until it fits.
/// </summary>
internal sealed class TextLayout
{
    /// <summary>The distance between two baselines, as a share of the font size. A single line is as high as the font size.</summary>
    public const float LinePitch = 1.4f;

    private readonly TextMarkup.State _state = new();
    private readonly List<TextPiece> _pieces = [];
    private readonly List<TextLine> _lines = [];
    private readonly List<TextStyle> _styles = [];
    private readonly List<TextPiece> _dots = [];
    private TextSettings _settings;
    private string _text = "";

    public ReadOnlySpan<TextPiece> Pieces => CollectionsMarshal.AsSpan(_pieces);
    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(_lines);
    /// <summary>The dots that replace the omitted end of a text.</summary>
    public ReadOnlySpan<TextPiece> Dots => CollectionsMarshal.AsSpan(_dots);
    public TextStyle StyleOf(in TextPiece piece) => _styles[piece.Style];

    /// <summary>The length of the parsed text, including mark-up.</summary>
    public int Length { get; private set; }

    public float Size { get; private set; }
    public Vector2 Printed { get; private set; }
    public float Pitch => Size * LinePitch + _settings.Spacing.Y;

    /// <summary>Whether a word was longer than a line and had to be split.</summary>
    public bool BrokeWord { get; private set; }

    /// <summary>Parses a text from a span. A string is allocated only if the text may contain mark-up or symbols.</summary>
    public void Read(ReadOnlySpan<char> text, in TextSettings settings)
    {
        bool isPlain = !text.Contains('[') && settings.BitmapFont == null;
        Read(isPlain ? "" : text.ToString(), settings);
        for (int i = 0, taken; isPlain && i < text.Length; i += taken)
        {
            Rune.DecodeFromUtf16(text[i..], out var rune, out taken);
            if (rune.Value != '\r') Add(i, taken, rune.Value, null);
        }
        Length = text.Length;
    }

    /// <summary>Parses the characters, emoji and mark-up of a text.</summary>
    public void Read(string text, in TextSettings settings)
    {
        Length = text.Length;
        (_text, _settings) = (text, settings);
        _pieces.Clear();
        _lines.Clear();
        _styles.Clear();
        _styles.Add(TextStyle.Plain);
        _state.Reset();
        for (int i = 0; i < text.Length;)
        {
            if (text[i] == '[')
            {
                if (settings.Emojis?.MatchEmoji(text, i)?.symbol is { } emoji)
                {
                    Add(i, emoji.length, 0, emoji);
                    i += emoji.length;
                    continue;
                }
                if (settings.Encoding && TextMarkup.Read(text, i, _state) is > 0 and var length)
                {
                    if (_styles[^1] != _state.Style) _styles.Add(_state.Style);
                    i += length;
                    continue;
                }
            }
            if (settings.Symbols && settings.BitmapFont != null && settings.BitmapFont.MatchSymbol(text, i) is { } symbol)
            {
                Add(i, symbol.length, 0, symbol);
                i += symbol.length;
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out int taken);
            if (rune.Value != '\r') Add(i, taken, rune.Value, null);
            i += taken;
        }
    }

    private void Add(int index, int length, int code, BitmapSymbol? symbol)
    {
        float advance = symbol != null ? symbol.Step : code == '\t' ? 1 : code < ' ' ? 0 : AdvanceOf(code);
        _pieces.Add(new TextPiece { Index = index, Length = length, Code = code, Symbol = symbol, Style = _styles.Count - 1, Advance = advance });
    }

    /// <summary>Breaks the text into lines of a given width.</summary>
    public void Break(float size, float width)
    {
        Size = size;
        BrokeWord = false;
        _lines.Clear();
        _dots.Clear();
        var pieces = CollectionsMarshal.AsSpan(_pieces);
        int first = 0, start = 0, lastChance = -1;
        float x = 0, spacing = _settings.Spacing.X;
        for (int i = 0; i < pieces.Length; i++)
        {
            ref var piece = ref pieces[i];
            if (piece.IsBreak)
            {
                piece.X = x;
                End(pieces, first, i, start, piece.Index, true);
                first = i + 1;
                start = piece.Index + piece.Length;
                x = 0;
                lastChance = -1;
                continue;
            }
            if (i > first && LineBreaking.CanBreakBetween(pieces[i - 1], piece)) lastChance = i;
            float advance = piece.Advance * size;
            // Spaces may exceed the width. The tolerance keeps rounding errors from breaking a line that was measured to fit.
            if (!piece.IsSpace && i > first && x + advance > width + 0.01f)
            {
                int next = lastChance > first ? lastChance : i;
                BrokeWord |= lastChance <= first;
                End(pieces, first, next, start, pieces[next].Index, false);
                first = next;
                start = pieces[next].Index;
                x = 0;
                lastChance = -1;
                i = next - 1;
                continue;
            }
            piece.X = x;
            x += advance + spacing;
        }
        End(pieces, first, pieces.Length, start, Length, true);
        Measure();
    }

    /// <summary>Removes the lines after a given number, and adds three dots on request.</summary>
    public void Cut(int lines, float width, bool dots)
    {
        if (lines <= 0 || _lines.Count <= lines) return;
        _lines.RemoveRange(lines, _lines.Count - lines);
        if (dots) AddDots(width);
        Measure();
    }

    /// <summary>Removes the part of a single line that exceeds a width.</summary>
    public void CutLine(float width, bool dots)
    {
        if (_lines.Count == 0 || _lines[^1].Width <= width + 0.01f) return;
        if (dots) AddDots(width);
        else
        {
            var line = _lines[^1];
            int count = line.Count;
            while (count > 0 && EndOf(Pieces[line.First + count - 1]) > width + 0.01f) count--;
            float end = count == 0 ? 0 : EndOf(Pieces[line.First + count - 1]);
            _lines[^1] = line with { Count = count, Width = end, End = Pieces[line.First + count].Index };
        }
        Measure();
    }

    /// <summary>Widens the spaces of all lines, except the last of each paragraph, to fill a width.</summary>
    public void Justify(float width)
    {
        var pieces = CollectionsMarshal.AsSpan(_pieces);
        for (int i = 0; i < _lines.Count; i++)
        {
            var line = _lines[i];
            if (line.EndsParagraph) continue;
            var run = pieces.Slice(line.First, line.Count);
            int spaces = 0;
            foreach (ref readonly var piece in run) spaces += piece.IsSpace ? 1 : 0;
            if (spaces == 0) continue;
            float more = (width - line.Width) / spaces, shift = 0;
            foreach (ref var piece in run)
            {
                piece.X += shift;
                if (piece.IsSpace) shift += more;
            }
            _lines[i] = line with { Width = width };
        }
        Measure();
    }

    /// <summary>The text with a line break at the end of each line.</summary>
    public string Shown()
    {
        if (_lines.Count == 0) return "";
        if (_lines.Count == 1 && _dots.Count == 0 && _lines[0].End == _text.Length) return _text;
        var shown = new StringBuilder(_text.Length + _lines.Count);
        for (int i = 0; i < _lines.Count; i++)
        {
            if (i > 0) shown.Append('\n');
            shown.Append(_text, _lines[i].Start, _lines[i].End - _lines[i].Start);
        }
        if (_dots.Count > 0) shown.Append("...");
        return shown.ToString();
    }

    private void End(Span<TextPiece> pieces, int first, int end, int start, int textEnd, bool endsParagraph)
    {
        int last = end - 1;
        if (!endsParagraph)
            while (last >= first && pieces[last].IsSpace) textEnd = pieces[last--].Index;
        float width = last < first ? 0 : EndOf(pieces[last]);
        _lines.Add(new TextLine(first, last - first + 1, width, start, textEnd, endsParagraph));
    }

    private void AddDots(float width)
    {
        var line = _lines[^1];
        float dot = AdvanceOf('.') * Size, end = line.Width;
        int count = line.Count;
        while (count > 0 && end + 3 * dot > width) end = --count == 0 ? 0 : EndOf(Pieces[line.First + count - 1]);
        int style = count > 0 ? Pieces[line.First + count - 1].Style : 0;
        for (int i = 0; i < 3; i++) _dots.Add(new TextPiece { Code = '.', Style = style, Advance = dot / Size, X = end + i * dot });
        int textEnd = count < line.Count ? Pieces[line.First + count].Index : line.End;
        _lines[^1] = line with { Count = count, Width = end + 3 * dot, End = textEnd };
    }

    private float EndOf(in TextPiece piece) => piece.X + piece.Advance * Size;

    private float AdvanceOf(int code) =>
        _settings.BitmapFont is { LetterFont: null } bitmap ? bitmap.Advance(code)
        : _settings.Font != null ? _settings.Font.Advance(code, 1, _settings.Style)
        : 0;

    private void Measure()
    {
        float width = 0;
        foreach (var line in _lines) width = MathF.Max(width, line.Width);
        Printed = _pieces.Count == 0 ? Vector2.Zero : new(width, Size + (_lines.Count - 1) * Pitch);
    }
}
