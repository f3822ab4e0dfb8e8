using System;
using System.Linq;
using System.Text.RegularExpressions;
using Ashgrove.Protocol.Structure;

namespace Cinderhold.Services.Chat;

/// <summary>Copies the text of a player's message to a new message, without markup, flags and parameters.</summary>
internal static partial class PlayerText
{
    public const int LongestText = 200;

    private const int MostLines = 6, BookmarkField = 4;

    [GeneratedRegex(@"\[url=brindles_bookmark\*([0-9]{1,4})\*([0-9]{1,4})\*([0-9]{1,4})\*\$\]")]
    private static partial Regex Bookmark { get; }

    [GeneratedRegex("^[a-zA-Z_-]{2,8}$")]
    private static partial Regex LanguageCode { get; }

    /// <summary>
    /// Returns the source field in the format that clients expect: language, no VIP, no power, the skin, no broadcast, and the
    /// bookmark flag.
    /// </summary>
    public static string Source(string language = "en", bool isBookmark = false) => $"{language}&-1&0&0&0&{(isBookmark ? 1 : 0)}";

    /// <summary>Sets the text to a key, which each client translates to its own language.</summary>
    public static ChatInfo WithKey(this ChatInfo info, string key, params string[] arguments)
    {
        (info.I18nParam[ChatVO.TextKeyParam], info.ServerParam) = (key, [.. arguments]);
        return info;
    }

    /// <exception cref="ChatRefusal">The text is empty or too long.</exception>
    public static ChatInfo WithTextOf(this ChatInfo info, ChatInfo? sent)
    {
        ChatRefusal.Unless(sent != null, ChatStatus.Failed);
        ChatRefusal.Unless(sent!.Message.Length <= LongestText, ChatStatus.TooLong);
        string[] source = sent.Source.Split('&');
        var place = Bookmark.Match(sent.Message);
        bool isBookmark = place.Success && source.ElementAtOrDefault(BookmarkField) == "1";
        info.Source = Source(LanguageCode.IsMatch(source[0]) ? source[0] : "en", isBookmark);
        info.Message = Clean(sent.Message);
        ChatRefusal.Unless(info.Message != "", ChatStatus.Failed);

        // Only the numbers of a bookmark are used, so that its text cannot differ from the position that it leads to.
        return isBookmark ? info.WithKey("chat.bookmark.place", place.Groups[1].Value, place.Groups[2].Value, place.Groups[3].Value) : info;
    }

    public static string Clean(string text)
    {
        string[] lines = text.ReplaceLineEndings("\n").Split('\n', StringSplitOptions.RemoveEmptyEntries);
        string joined = string.Join(lines.Length > MostLines ? ' ' : '\n', lines);
        return ChatText.Plain(string.Concat(joined.Where(static letter => letter == '\n' || !char.IsControl(letter)))).Trim();
    }
}
