using System;

namespace Cinderhold;

// Texts for players' names with their alliance's tag, for places on the map and for links.
public partial class UiUtils
{
    /// <summary>The text for a place on the map: kingdom, x and y.</summary>
    public static string GetKXY(int k, int x, int y, bool underline)
    {
        string text = FormattableString.Invariant($"K:{k} X:{x} Y:{y}");
        return underline ? $"[u]{text}[/u]" : text;
    }

    public static string AddBrackets(string? first, string second) => string.IsNullOrEmpty(first) ? second : $"[{first}]{second}";

    public static string GetUserNameWithAllianceTag(string name, string tag) => tag != "" ? $"[{tag}]{name}" : name;

    public static string GetUserNameWithAllianceTagWithK(string name, string tag, int k) =>
        FormattableString.Invariant($"[K-{k}]") + GetUserNameWithAllianceTag(name, tag);

    /// <summary>Always empty: the client cannot look a player up by his id.</summary>
    public static string GetUserNameWithAllianceTagWithK(string name, string tag, long uid) => "";

    /// <summary>The address of the last link in a label's text; null if it has none.</summary>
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
