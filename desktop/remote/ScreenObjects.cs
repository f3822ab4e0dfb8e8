using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Text.RegularExpressions;
using Cinderhold.Engine;
using static System.FormattableString;

namespace Cinderhold.Desktop;

/// <summary>Tells of scene objects what a player sees: whether they are shown, where, and whether a click reaches them.</summary>
internal static partial class ScreenObjects
{
    /// <summary>The object and all below it, as far as they are active.</summary>
    public static IEnumerable<SceneObject> Below(SceneObject top) =>
        top.GetComponentsInChildren<Transform>().Select(transform => transform.SceneObject);

    public static string NameOf(SceneObject item) => item.Name.Replace("(Clone)", "").Trim();

    public static string PathOf(SceneObject item) =>
        item.Transform.Parent is { } parent ? $"{PathOf(parent.SceneObject)}/{NameOf(item)}" : NameOf(item);

    public static string? TextOf(SceneObject item) =>
        item.GetComponent<Label>() is { } label ? Markup().Replace(label.text ?? "", "")
        : item.GetComponent<CanvasText>()?.Text ?? item.GetComponent<TextRenderer>()?.Text;

    /// <summary>An active object is shown, unless it has widgets and all of them are faded out.</summary>
    public static bool IsShown(SceneObject item) =>
        item.GetComponentsInChildren<Widget>() is var widgets && (!widgets.Any() || widgets.Any(widget => widget.isVisible));

    public static bool IsInWindow(Vector2? place) => place is { X: >= 0, Y: >= 0 } at && at.X < Screen.Width && at.Y < Screen.Height;

    /// <summary>Its middle on the screen; null if no camera draws its layer.</summary>
    public static Vector2? PlaceOf(SceneObject item)
    {
        var middle = item.GetComponent<Collider>()?.Bounds.Center ?? item.GetComponent<Widget>()?.MiddleInWorld
            ?? (item.Transform is RectTransform area ? area.TransformPoint(new Vector3(area.Rect.Center, 0)) : item.Transform.Position);
        var camera = item.GetComponentInParent<Canvas>()?.WorldCamera ?? WidgetInput.FindCamera(item.Layer);
        return camera == null ? null : camera.WorldToScreen(middle).XY();
    }

    /// <summary>What keeps a click on its middle from reaching it; null if nothing does.</summary>
    public static string? Hindrance(SceneObject item)
    {
        if (PlaceOf(item) is not { } place || !IsInWindow(place)) return "lies outside the window";
        if (WidgetInput.Raycast(place) is not { } top) return item.GetComponentInParent<Panel>() != null ? "takes no clicks" : null;
        bool isReached = item.Transform.IsChildOf(top.Transform) || top.Transform.IsChildOf(item.Transform);
        // A label may lie beside the collider of its button or row.
        bool isBeside = item.GetComponent<Collider>() == null && top.Transform.Parent == item.Transform.Parent;
        return isReached || isBeside ? null : $"is covered by {PathOf(top)}";
    }

    /// <summary>A line for each text that is shown, and for all that a click reaches.</summary>
    public static IEnumerable<string> Describe(IEnumerable<SceneObject> items, bool all) =>
        from item in items
        let text = TextOf(item)
        let isButton = (item.GetComponent<Collider>() != null || item.GetComponent<CanvasButton>() != null) && Hindrance(item) == null
        let place = PlaceOf(item)
        where all || (isButton || !string.IsNullOrEmpty(text)) && IsShown(item) && IsInWindow(place)
        let shares = place is { } at ? Invariant($"{at.X / Screen.Width:0.00},{1 - at.Y / Screen.Height:0.00}") : "-"
        select $"{shares} {(isButton ? "click" : "     ")} {PathOf(item)}{(text == null ? "" : $" \"{text.ReplaceLineEndings(" ")}\"")}";

    [GeneratedRegex(@"\[(-|/?[a-z]|/?url[^\]]*|[0-9A-Fa-f]{6,8})\]")]
    private static partial Regex Markup();
}
