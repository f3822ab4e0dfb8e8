using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Desktop;

/// <summary>
/// A target on the screen by its name: "play"; "TitleScreen/play", a descendant at any depth; "cell#2", the second in reading
/// order; "Hall*", a prefix; "LevelMap/text:12", a label with this text; or "0.5,0.9", a position relative to the window's size,
/// from the upper left.
/// </summary>
internal sealed class Target(string name)
{
    private const string TextMark = "text:";

    public override string ToString() => name;

    public bool IsShown => Point() != null || Find().Any();

    /// <summary>Returns the visible objects with this name, from the upper left to the lower right.</summary>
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

    /// <summary>Returns the position of the target, even if it is covered.</summary>
    public Vector2? Place() => Point() ?? Find().Select(ScreenObjects.PlaceOf).FirstOrDefault(ScreenObjects.IsInWindow);

    /// <summary>Returns a position where a click reaches the target; null if there is none.</summary>
    public Vector2? ClickPlace() =>
        Point() ?? Find().Where(item => ScreenObjects.Hindrance(item) == null).Select(ScreenObjects.PlaceOf).FirstOrDefault();

    /// <summary>Returns the reason why no click reaches the target.</summary>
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
