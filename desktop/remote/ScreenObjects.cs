using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Text.RegularExpressions;
using Cinderhold.Engine;
using static System.FormattableString;

namespace Cinderhold.Desktop;

/// <summary>
/// Finds out what a player sees of scene objects: whether they are visible, where they are, and whether they can be clicked.
/// </summary>
internal static partial class ScreenObjects
{
    /// <summary>Returns the active objects among an object and its descendants.</summary>
    public static IEnumerable<SceneObject> Below(SceneObject top) =>
        top.GetComponentsInChildren<Transform>().Select(transform => transform.SceneObject);

    public static string NameOf(SceneObject item) => item.Name.Replace("(Clone)", "").Trim();

    public static string PathOf(SceneObject item) =>
        item.Transform.Parent is { } parent ? $"{PathOf(parent.SceneObject)}/{NameOf(item)}" : NameOf(item);

    public static string? TextOf(SceneObject item) =>
        item.GetComponent<Label>() is { } label ? Markup().Replace(label.text ?? "", "")
        : item.GetComponent<CanvasText>()?.Text ?? item.GetComponent<TextRenderer>()?.Text;

    /// <summary>Whether an active object is visible. It is not if it has widgets that are all transparent.</summary>
    public static bool IsShown(SceneObject item) =>
        item.GetComponentsInChildren<Widget>() is var widgets && (!widgets.Any() || widgets.Any(widget => widget.isVisible));

    public static bool IsInWindow(Vector2? place) => place is { X: >= 0, Y: >= 0 } at && at.X < Screen.Width && at.Y < Screen.Height;

    /// <summary>Returns the center of an object on the screen; null if no camera renders its layer.</summary>
    public static Vector2? PlaceOf(SceneObject item)
    {
        var middle = item.GetComponent<Collider>()?.Bounds.Center ?? item.GetComponent<Widget>()?.MiddleInWorld
            ?? (item.Transform is RectTransform area ? area.TransformPoint(new Vector3(area.Rect.Center, 0)) : item.Transform.Position);
        var camera = item.GetComponentInParent<Canvas>()?.WorldCamera ?? WidgetInput.FindCamera(item.Layer);
        return camera == null ? null : camera.WorldToScreen(middle).XY();
    }

    /// <summary>Returns the reason why a click on the object's center does not reach it; null if it does.</summary>
    public static string? Hindrance(SceneObject item)
    {
        if (PlaceOf(item) is not { } place || !IsInWindow(place)) return "lies outside the window";
        if (WidgetInput.Raycast(place) is not { } top) return item.GetComponentInParent<Panel>() != null ? "takes no clicks" : null;
        bool isReached = item.Transform.IsChildOf(top.Transform) || top.Transform.IsChildOf(item.Transform);
        // A label may be outside the collider of its button or list item.
        bool isBeside = item.GetComponent<Collider>() == null && top.Transform.Parent == item.Transform.Parent;
        return isReached || isBeside ? null : $"is covered by {PathOf(top)}";
    }

    /// <summary>Returns a line for each visible text, and for each object that can be clicked.</summary>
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
