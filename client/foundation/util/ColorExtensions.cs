using System.Collections.Generic;
using System.Text.RegularExpressions;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Converts colors for the mark-up of texts.</summary>
public static partial class ColorExtensions
{
    private static readonly Dictionary<uint, string> _uiCodeCacheMap = [];

    /// <summary>The color as eight hexadecimal digits, rrggbbaa.</summary>
    public static string ToUiCode(this Color color)
    {
        var packed = (uint)(ToByte(color.R) << 24 | ToByte(color.G) << 16 | ToByte(color.B) << 8 | ToByte(color.A));
        if (!_uiCodeCacheMap.TryGetValue(packed, out var code)) _uiCodeCacheMap.Add(packed, code = packed.ToString("x8"));
        return code;

        // A channel above 1 overflows, since existing texts were written with this behavior.
        static byte ToByte(float channel) => unchecked((byte)(int)(channel * 255));
    }

    /// <summary>Finds the first color in a text and replaces it everywhere by another one.</summary>
    public static string ChangeBBcode(string text, string color) =>
        ColorCode().Match(text) is { Success: true } first ? text.Replace(first.Value, color) : text;

    [GeneratedRegex(@"\[[0-9,a-f,A-F]{6}\]")]
    private static partial Regex ColorCode();
}
