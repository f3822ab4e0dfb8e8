using System.Collections;
using System.Globalization;
using System.Linq;
using System.Text;
using System.Text.RegularExpressions;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Turns coordinates in a chat text into links, and follows links to places.</summary>
public static partial class Utils
{
    public const string WebLinkMarker = "cinderhold://map", BookmarkMarker = "brindles_bookmark";

    /// <summary>
    /// The message that is sent when a link is followed, with a <see cref="Vector3Int"/> of x, y and kingdom (0 for none).
    /// </summary>
    public const string PlaceOpened = "CHAT_PLACE_OPENED";

    private const int KingdomGroup = 2, XGroup = 3, YGroup = 5;
    private const string Number = @"([0-1][0-1]\d{2}|[0-9][0-9]\d{0,1}|[0-9]\d{0,1})";

    [GeneratedRegex(@"(([K|k]:\d+\s)?)" + Number + "(:|,|;)" + Number)]
    private static partial Regex Coordinate { get; }

    public static bool IsNullOrEmpty(IEnumerable? sequence) => sequence?.GetEnumerator()?.MoveNext() != true;

    public static void ConvertCoord(Label label, string content) =>
        label.text =
            "[FFFFFF]" + (Coordinate.Matches(content) is { Count: > 0 } matches ? CreateCoordURL(matches, content) : content + "[-]");

    public static string CreateCoordURL(MatchCollection matches, string content)
    {
        var text = new StringBuilder();
        int done = 0;
        foreach (Match match in matches)
        {
            string kingdom = match.Groups[KingdomGroup].Length > 0 ? match.Groups[KingdomGroup].Value + "*" : "";
            text.Append(content, done, match.Index - done);
            text.Append($"[url={WebLinkMarker}*{kingdom}{match.Groups[XGroup]}*{match.Groups[YGroup]}]");
            text.Append($"[u][00519d]{match.Value}[-][/u][/url]");
            done = match.Index + match.Length;
        }
        return text.Append(content, done, content.Length - done).ToString();
    }

    /// <summary>
    /// Opens the link under the last touch if it leads to a position: closes the chat and sends <see cref="PlaceOpened"/>.
    /// </summary>
    public static bool OpenUrl(Label label)
    {
        if (!TryReadPlace(label.GetUrlAtPosition(WidgetInput.HitPoint), out var place)) return false;
        if (ChatFrame.instance != null) ChatFrame.instance.CloseUI();
        MessageDispatcher.Send(PlaceOpened, place);
        return true;
    }

    /// <summary>Reads the target of a link. Its text may come from another player and must be checked.</summary>
    public static bool TryReadPlace(string? target, out Vector3Int place)
    {
        place = default;
        bool isWebLink = target?.Contains(WebLinkMarker) == true;
        if (!isWebLink && target?.Contains(BookmarkMarker) != true) return false;
        string[] fields = target!.Split('*') switch
        {
            [_, var k, var x, var y, ..] => [x, y, isWebLink ? k.Split(':').Last() : k],
            [_, var x, var y] when isWebLink => [x, y, "0"],
            _ => [],
        };
        int[] numbers = new int[3];
        if (fields.Length == 0) return false;
        for (int i = 0; i < fields.Length; i++)
            if (!int.TryParse(fields[i], CultureInfo.InvariantCulture, out numbers[i])) return false;
        place = new Vector3Int(numbers[0], numbers[1], numbers[2]);
        return true;
    }
}
