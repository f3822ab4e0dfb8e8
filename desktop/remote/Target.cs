using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Desktop;

/// <summary>
/// Something on the screen, by its name: "play"; "TitleScreen/play", at any depth below; "cell#2", the second in reading
/// order; "Hall*"; "LevelMap/text:12", a label with these words; or "0.5,0.9", a point in shares of the window from its upper left.
/// </summary>
internal sealed class Target(string name)
{
    private const string TextMark = "text:";

    public override string ToString() => name;

    public bool IsShown => Point() != null || Find().Any();

    /// <summary>What answers to the name and is shown, from the upper left to the lower right.</summary>
    public IEnumerable<SceneObject> Find()
    {
        int textAt = name.IndexOf(TextMark, StringComparison.Ordinal);
        string[] parts = (textAt < 0 ? name : name[..textAt]).Split('/', StringSplitOptions.RemoveEmptyEntries);
        var found = Scenes.Roots.SelectMany(root => ScreenObjects.Below(root.SceneObject));
        for (int i = 0; i < parts.Length; i++)
        {
            string[] part = parts[i].Split('#');
            found = (i == 0 ? found : found.SelectMany(above => ScreenObjects.Below(above).Skip(1)).Distinct())
                .Where(item => Fits(ScreenObjects.NameOf(item), part[0]) && ScreenObjects.IsShown(item));
            if (part is [_, var number]) found = InReadingOrder(found).Skip(int.Parse(number, CultureInfo.InvariantCulture) - 1).Take(1);
        }
        if (textAt < 0) return InReadingOrder(found);
        if (parts.Length > 0) found = found.SelectMany(ScreenObjects.Below).Distinct();
        string words = name[(textAt + TextMark.Length)..];
        return InReadingOrder(
            found.Where(item => ScreenObjects.TextOf(item) is { } text && Fits(text, words) && ScreenObjects.IsShown(item)));
    }

    /// <summary>Where it is, covered or not.</summary>
    public Vector2? Place() => Point() ?? Find().Select(ScreenObjects.PlaceOf).FirstOrDefault(ScreenObjects.IsInWindow);

    /// <summary>Where a click reaches it; null if none does.</summary>
    public Vector2? ClickPlace() =>
        Point() ?? Find().Where(item => ScreenObjects.Hindrance(item) == null).Select(ScreenObjects.PlaceOf).FirstOrDefault();

    /// <summary>Why no click reaches it.</summary>
    public string Hindrance() =>
        Find().FirstOrDefault() is { } item ? ScreenObjects.Hindrance(item) ?? "does not come to rest" : "is not shown";

    private Vector2? Point() =>
        name.Split(',') is [var across, var down] && float.TryParse(across, CultureInfo.InvariantCulture, out float x)
            && float.TryParse(down, CultureInfo.InvariantCulture, out float y)
            ? new Vector2(x * Screen.Width, (1 - y) * Screen.Height)
            : EditorTargets.Place(name);

    private static bool Fits(string text, string pattern) => System.IO.Enumeration.FileSystemName.MatchesSimpleExpression(pattern, text);

    private static IEnumerable<SceneObject> InReadingOrder(IEnumerable<SceneObject> items) =>
        items.OrderBy(item => ScreenObjects.PlaceOf(item) is { } place ? (-MathF.Round(place.Y), place.X) : (0, 0));
}
