using System;
using System.Text;

namespace Cinderhold.Engine;

/// <summary>The kinds of text that a field accepts.</summary>
public enum InputValidation { None, Integer, Float, Alphanumeric, Username, Name, Filename }

/// <summary>Filters the characters that are typed into a field.</summary>
public static class InputFilter
{
    /// <summary>Returns the character to insert at a position, or 0 when it is not allowed.</summary>
    public static char Validate(InputValidation validation, string text, int at, char added) => validation switch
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

    private static bool IsNumber(string text, int at, char added) => char.IsAsciiDigit(added) || added == '-' && at == 0 && !text.Contains('-');

    /// <summary>Each word of a name begins with a capital letter. One apostrophe and single spaces are allowed.</summary>
    private static char InName(string text, int at, char added)
    {
        char last = text.Length > 0 ? text[Math.Clamp(at, 0, text.Length - 1)] : ' ';
        char next = text.Length > 0 ? text[Math.Clamp(at + 1, 0, text.Length - 1)] : '\n';
        if (char.IsAsciiLetterLower(added)) return last == ' ' ? char.ToUpperInvariant(added) : added;
        if (char.IsAsciiLetterUpper(added)) return last is ' ' or '\'' ? added : char.ToLowerInvariant(added);
        bool free = last is not (' ' or '\'') && next != '\'';
        return added == '\'' && free && !text.Contains('\'') || added == ' ' && free && next != ' ' ? added : '\0';
    }
}
