using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Makes what other players wrote safe to put into a label.</summary>
public static class ChatText
{
    /// <summary>The text without mark-up, also without mark-up that only appears when other mark-up is taken out of it.</summary>
    public static string Plain(string? text)
    {
        string plain = TextMarkup.Strip(text);
        return plain.Length == (text?.Length ?? 0) ? plain.Replace("[url=", "(url=") : Plain(plain);
    }

    /// <summary>A name without mark-up. The names of story figures come as @key@ and are shown in the reader's language.</summary>
    public static string Name(string? name) =>
        name != null && Language.IsKeyPattern(name) && name.Length > 1 ? Language.GetProcessedText(name) : Plain(name);

    /// <summary>True if a head, frame or skin is named by a bare name, which cannot lead out of its folder.</summary>
    public static bool IsAssetName(string? name) =>
        !string.IsNullOrEmpty(name) && name.All(c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-');

    /// <summary>Messages are colored for light bubbles; on our dark ones black is left out and links are lighter.</summary>
    public static string OnDark(string? text) => text?.Replace(ChatVO.RALLY_COLOR, "").Replace("[00519d]", "[B5E6FF]") ?? "";
}
