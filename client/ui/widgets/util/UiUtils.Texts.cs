using System;

namespace Cinderhold;

// Formats the names of players with the tag of their alliance, map positions and links.
public partial class UiUtils
{
    /// <summary>Returns the text for a map position: kingdom, x and y.</summary>
    public static string GetKXY(int k, int x, int y, bool underline)
    {
        string text = FormattableString.Invariant($"K:{k} X:{x} Y:{y}");
        return underline ? $"[u]{text}[/u]" : text;
    }

    public static string AddBrackets(string? first, string second) => string.IsNullOrEmpty(first) ? second : $"[{first}]{second}";

    public static string GetUserNameWithAllianceTag(string name, string tag) => tag != "" ? $"[{tag}]{name}" : name;

    public static string GetUserNameWithAllianceTagWithK(string name, string tag, int k) =>
        FormattableString.Invariant($"[K-{k}]") + GetUserNameWithAllianceTag(name, tag);

    /// <summary>Always returns an empty string, since the client cannot find a player by ID.</summary>
    public static string GetUserNameWithAllianceTagWithK(string name, string tag, long uid) => "";

    /// <summary>Returns the address of the last link in a label's text; null if there is none.</summary>
    public static string? GetUrlFromText(string? text)
    {
        const string opening = "[url=", closing = "[/url]";
        int start = text?.LastIndexOf(opening, StringComparison.Ordinal) ?? -1;
        if (start < 0) return null;
        string link = text![(start + opening.Length)..];
        int end = link.LastIndexOf(closing, StringComparison.Ordinal);
        if (end < 0) return null;
        link = link[..end];
        int bracket = link.LastIndexOf(']');
        return bracket < 0 ? null : link[..bracket];
    }
}
