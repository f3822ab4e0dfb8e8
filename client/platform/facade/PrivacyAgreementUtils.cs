using System.Collections.Generic;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Cinderhold;

/// <summary>Takes an agreement's text apart into lines, each with the text size that a tag gives it.</summary>
public static partial class PrivacyAgreementUtils
{
    public struct ESRBString
    {
        /// <summary>0 when the line names none.</summary>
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
            // A size beyond all numbers is no size; the tag goes all the same.
            int size = tag.Success && int.TryParse(tag.Groups[1].Value, NumberStyles.None, CultureInfo.InvariantCulture, out int given) ? given : 0;
            lines.Add(new ESRBString { TextSize = size, TextContent = tag.Success ? SizeTag().Replace(line, "") : line });
        }
        return lines;
    }
}
