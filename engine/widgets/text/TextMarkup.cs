using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text;

namespace Cinderhold.Engine;

/// <summary>
/// The mark-up of texts: "[RRGGBB]" or "[RRGGBBAA]" to "[-]" is colored, "[u]" to "[/u]" is underlined, and "[url=TARGET]" to
/// "[/url]" is a link. Other text in brackets is shown as it is.
/// </summary>
public static class TextMarkup
{
    private const string UrlStart = "[url=", UrlEnd = "[/url]";

    /// <summary>Returns the text without mark-up. Emoji are kept.</summary>
    public static string Strip(string? text)
    {
        if (string.IsNullOrEmpty(text) || !text.Contains('[')) return text ?? "";
        var plain = new StringBuilder(text.Length);
        for (int i = 0; i < text.Length;)
        {
            int length = LengthAt(text, i);
            if (length == 0) plain.Append(text[i++]);
            else i += length;
        }
        return plain.ToString();
    }

    /// <summary>The length of the mark-up at a position; 0 when there is none.</summary>
    public static int LengthAt(ReadOnlySpan<char> text, int at) => Read(text, at, null);

    /// <summary>Reads a color from six or eight hexadecimal digits, red first.</summary>
    public static bool TryReadColor(ReadOnlySpan<char> digits, out Color color)
    {
        color = Color.White;
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value)) return false;
        color = digits.Length == 6 ? Color.FromHex(value) : Color.FromHex(value >> 8, (value & 255) / 255f);
        return true;
    }

    /// <summary>Reads the mark-up at a position into the state and returns its length; 0 when there is none.</summary>
    internal static int Read(ReadOnlySpan<char> text, int at, State? state)
    {
        var rest = text[at..];
        if (rest.Length < 3 || rest[0] != '[') return 0;
        if (rest.StartsWith("[-]"))
        {
            state?.PopColor();
            return 3;
        }
        if (rest.StartsWith("[u]") || rest.StartsWith("[/u]"))
        {
            bool begins = rest[1] == 'u';
            if (state != null) state.Style = state.Style with { IsUnderlined = begins };
            return begins ? 3 : 4;
        }
        if (rest.StartsWith(UrlEnd))
        {
            if (state != null) state.Style = state.Style with { Url = null };
            return UrlEnd.Length;
        }
        if (rest.StartsWith(UrlStart))
        {
            int end = rest.IndexOf(']');
            if (end < 0) return 0;
            if (state != null) state.Style = state.Style with { Url = rest[UrlStart.Length..end].ToString() };
            return end + 1;
        }
        int digits = rest.Length > 7 && rest[7] == ']' ? 6 : rest.Length > 9 && rest[9] == ']' ? 8 : 0;
        if (digits == 0 || !TryReadColor(rest.Slice(1, digits), out var color)) return 0;
        state?.PushColor(color);
        return digits + 2;
    }

    /// <summary>The styles that are in effect after the mark-up read so far.</summary>
    internal sealed class State
    {
        private readonly List<Color> _colors = [];

        public TextStyle Style = TextStyle.Plain;

        public void Reset()
        {
            _colors.Clear();
            Style = TextStyle.Plain;
        }

        public void PushColor(Color color)
        {
            _colors.Add(color);
            Style = Style with { Color = color };
        }

        public void PopColor()
        {
            if (_colors.Count > 0) _colors.RemoveAt(_colors.Count - 1);
            Style = Style with { Color = _colors.Count > 0 ? _colors[^1] : Color.White };
        }
    }
}

/// <summary>The style of a run of characters, in addition to the settings of the whole text.</summary>
internal readonly record struct TextStyle(Color Color, bool IsUnderlined, string? Url)
{
    public static TextStyle Plain => new(Color.White, false, null);
}
