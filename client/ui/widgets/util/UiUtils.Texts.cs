using System;

namespace Cinderhold;

// Names with the tag of their alliance, places and links.
public partial class UiUtils
{
    /// <summary>A place of the map: kingdom, x and y.</summary>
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

    /// <summary>Where the last link of a label's text leads; null without one.</summary>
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
