/*
 * Compares the cells of each text row with the first language: an empty cell is a fault, and so is
 * a different set of placeholder numbers. Order, repetition and format of the placeholders may
 * differ between languages.
 */
using System.Collections.Generic;
using System.Linq;
using System.Text.RegularExpressions;

namespace Cinderhold.Packer.Tables;

/// <summary>Checks that each text exists in all languages and has the same placeholders in all of them.</summary>
public sealed partial class TextsAreComplete : IGameDataCheck
{
    [GeneratedRegex(@"\{(\d+)[^}]*\}")]
    private static partial Regex Argument { get; }

    public IEnumerable<string> Run(GameData data)
    {
        string[] languages = [.. data.Languages];
        foreach (var row in data.Texts.SelectMany(sheet => sheet.Rows))
        {
            foreach (string language in languages)
            {
                if (row[language] == "") yield return $"{row.Place}: '{row["key"]}' has no {language} text";
                else if (Arguments(row[language]) is var own && Arguments(row[languages[0]]) is var first && own != first)
                    yield return $"{row.Place}: '{row["key"]}' takes the arguments '{first}' in {languages[0]}, but '{own}' in {language}";
            }
        }
    }

    /// <summary>
    /// For "{1} of {0:N0}, {1}" the result is "0 1". The numbers are sorted as text, which is
    /// enough for a comparison.
    /// </summary>
    private static string Arguments(string text) => string.Join(' ', Argument.Matches(text).Select(match => match.Groups[1].Value).Distinct().Order());
}
