using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Removes markup from other players' texts, so that labels can show them safely.</summary>
public static class ChatText
{
    /// <summary>Removes the markup from a text, including markup that only results from removing other markup.</summary>
    public static string Plain(string? text)
    {
        string plain = TextMarkup.Strip(text);
        return plain.Length == (text?.Length ?? 0) ? plain.Replace("[url=", "(url=") : Plain(plain);
    }

    /// <summary>Returns a name without markup. Names of story figures have the form @key@ and are translated.</summary>
    public static string Name(string? name) =>
        name != null && Language.IsKeyPattern(name) && name.Length > 1 ? Language.GetProcessedText(name) : Plain(name);

    /// <summary>Whether the name of a head, frame or skin is a plain name without a path.</summary>
    public static bool IsAssetName(string? name) =>
        !string.IsNullOrEmpty(name) && name.All(c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-');

    /// <summary>
    /// Adjusts the colors of a message, which are meant for light bubbles, to the dark bubbles: black is removed and links are
    /// lightened.
    /// </summary>
    public static string OnDark(string? text) => text?.Replace(ChatVO.RALLY_COLOR, "").Replace("[00519d]", "[B5E6FF]") ?? "";
}
