using System;
using System.Collections.Generic;
using System.Globalization;

namespace Cinderhold.Engine;

/// <summary>Colors in the notation of web pages: "#rgb", "#rgba", "#rrggbb", "#rrggbbaa" or one of a few names.</summary>
public static class HtmlColor
{
    private static readonly Dictionary<string, uint> _names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["aqua"] = 0x00FFFF,
        ["black"] = 0x000000,
        ["blue"] = 0x0000FF,
        ["brown"] = 0xA52A2A,
        ["cyan"] = 0x00FFFF,
        ["darkblue"] = 0x0000A0,
        ["fuchsia"] = 0xFF00FF,
        ["green"] = 0x008000,
        ["grey"] = 0x808080,
        ["gray"] = 0x808080,
        ["lightblue"] = 0xADD8E6,
        ["lime"] = 0x00FF00,
        ["magenta"] = 0xFF00FF,
        ["maroon"] = 0x800000,
        ["navy"] = 0x000080,
        ["olive"] = 0x808000,
        ["orange"] = 0xFFA500,
        ["purple"] = 0x800080,
        ["red"] = 0xFF0000,
        ["silver"] = 0xC0C0C0,
        ["teal"] = 0x008080,
        ["white"] = 0xFFFFFF,
        ["yellow"] = 0xFFFF00,
    };

    /// <summary>Returns false and white when the text is not a color.</summary>
    public static bool TryParse(string? text, out Color color)
    {
        color = Color.White;
        if (string.IsNullOrEmpty(text)) return false;
        if (text[0] != '#')
        {
            if (!_names.TryGetValue(text, out uint rgb)) return false;
            color = Color.FromHex(rgb);
            return true;
        }

        if (!uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint digits)) return false;
        switch (text.Length)
        {
            case 4: color = Short(digits << 4 | 0xF); break;
            case 5: color = Short(digits); break;
            case 7: color = Color.FromHex(digits); break;
            case 9: color = Color.FromHex(digits >> 8, (digits & 255) / 255f); break;
            default: return false;
        }
        return true;
    }

    // "#f80c" stands for "#ff8800cc".
    private static Color Short(uint rgba) => new((rgba >> 12) / 15f, (rgba >> 8 & 15) / 15f, (rgba >> 4 & 15) / 15f, (rgba & 15) / 15f);
}
