using System.Collections.Generic;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Cinderhold;

/// <summary>Splits the text of an agreement into lines and reads the size tag of each line.</summary>
public static partial class PrivacyAgreementUtils
{
    public struct ESRBString
    {
        /// <summary>The size from the line's tag; 0 without one.</summary>
        public int TextSize;
        public string TextContent;
    }

    [GeneratedRegex("<size=([0-9]+)>")]
    private static partial Regex SizeTag();

    public static List<ESRBString> GetEsrbStringSet(string text)
    {
        var lines = new List<ESRBString>();
        foreach (string line in text.Split('\n'))
        {
            var tag = SizeTag().Match(line);
            // A number that is too large counts as no size, but its tag is removed all the same.
            int size = tag.Success && int.TryParse(tag.Groups[1].Value, NumberStyles.None, CultureInfo.InvariantCulture, out int given) ? given : 0;
            lines.Add(new ESRBString { TextSize = size, TextContent = tag.Success ? SizeTag().Replace(line, "") : line });
        }
        return lines;
    }
}
