using System;
using System.Globalization;
using System.Text;

namespace Cinderhold.Engine;

/// <summary>The kinds of text that a field accepts.</summary>
public enum InputValidation { None, Integer, Float, Alphanumeric, Username, Name, Filename }

/// <summary>Filters the characters that are typed into a field.</summary>
public static class InputFilter
{
    /// <summary>Returns the character to insert at a position, or 0 when it is not allowed.</summary>
    public static char Validate(InputValidation validation, string text, int at, char added) =>
        Validate(validation, text.AsSpan(), at, added);

    internal static char Validate(InputValidation validation, ReadOnlySpan<char> text, int at, char added) => validation switch
    {
        InputValidation.None => added,
        InputValidation.Integer => IsNumber(text, at, added) ? added : '\0',
        InputValidation.Float => IsNumber(text, at, added) || added == '.' && !text.Contains('.') ? added : '\0',
        InputValidation.Alphanumeric => char.IsAsciiLetterOrDigit(added) ? added : '\0',
        InputValidation.Username => char.IsAsciiLetterOrDigit(added) ? char.ToLowerInvariant(added) : '\0',
        InputValidation.Name => InName(text, at, added),
        InputValidation.Filename => ":/\\<>|^*;\"`\t\n".Contains(added) ? '\0' : added,
        _ => '\0',
    };

    /// <summary>Filters a whole text. The filter gets each character with the text accepted so far.</summary>
    public static string Validate(string text, Func<string, int, char, char> filter)
    {
        var taken = new StringBuilder(text.Length);
        foreach (char character in text)
            if (filter(taken.ToString(), taken.Length, character) is not '\0' and var passed) taken.Append(passed);
        return taken.ToString();
    }

    /// <summary>
    /// Removes the control and format characters, which nobody sees, except line breaks. A joiner between two emoji also stays, since
    /// they are drawn as one.
    /// </summary>
    internal static string WithoutInvisible(string text)
    {
        Rune[] all = [.. text.EnumerateRunes()];
        var kept = new StringBuilder(text.Length);
        for (int i = 0; i < all.Length; i++)
        {
            bool isInvisible = Rune.GetUnicodeCategory(all[i]) is UnicodeCategory.Control or UnicodeCategory.Format;
            if (!isInvisible || all[i].Value == '\n' || JoinsEmoji(all, i)) kept.Append(all[i]);
        }
        return kept.ToString();
    }

    private static bool JoinsEmoji(Rune[] text, int at)
    {
        const int zeroWidthJoiner = 0x200D;
        return text[at].Value == zeroWidthJoiner && at > 0 && at + 1 < text.Length && IsOfEmoji(text[at - 1]) && IsOfEmoji(text[at + 1]);
    }

    private static bool IsOfEmoji(Rune rune)
    {
        const int colorVariant = 0xFE0F;
        return rune.Value == colorVariant
            || Rune.GetUnicodeCategory(rune) is UnicodeCategory.OtherSymbol or UnicodeCategory.ModifierSymbol or UnicodeCategory.MathSymbol;
    }

    private static bool IsNumber(ReadOnlySpan<char> text, int at, char added) =>
        char.IsAsciiDigit(added) || added == '-' && at == 0 && !text.Contains('-');

    /// <summary>Each word of a name begins with a capital letter. One apostrophe and single spaces are allowed.</summary>
    private static char InName(ReadOnlySpan<char> text, int at, char added)
    {
        char last = text.Length > 0 ? text[Math.Clamp(at, 0, text.Length - 1)] : ' ';
        char next = text.Length > 0 ? text[Math.Clamp(at + 1, 0, text.Length - 1)] : '\n';
        if (char.IsAsciiLetterLower(added)) return last == ' ' ? char.ToUpperInvariant(added) : added;
        if (char.IsAsciiLetterUpper(added)) return last is ' ' or '\'' ? added : char.ToLowerInvariant(added);
        bool free = last is not (' ' or '\'') && next != '\'';
        return added == '\'' && free && !text.Contains('\'') || added == ' ' && free && next != ' ' ? added : '\0';
    }
}
