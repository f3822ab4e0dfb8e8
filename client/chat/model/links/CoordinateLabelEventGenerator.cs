using System;
using System.Globalization;
using System.Text.RegularExpressions;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Makes a label with coordinates, such as "12, 34" or "X: 12 Y: 34", clickable.</summary>
public partial class CoordinateLabelEventGenerator : Component
{
    public Label? label;

    public event Action<Vector2Int>? onCoordinateClick;

    [GeneratedRegex(@"\s*([0-9]+)\s*,\s*([0-9]+)\s*")]
    private static partial Regex WithComma { get; }

    [GeneratedRegex(@"\s*[xX]\s*:?\s*([0-9]+)\s*[yY]\s*:?\s*([0-9]+)\s*")]
    private static partial Regex WithLetters { get; }

    public static bool TryGetCoordinateFromString(string text, out Vector2Int coordinate, out Match match)
    {
        coordinate = default;
        match = WithComma.Match(text);
        if (!match.Success) match = WithLetters.Match(text);
        var culture = CultureInfo.InvariantCulture;
        if (!int.TryParse(match.Groups[1].Value, culture, out int x) || !int.TryParse(match.Groups[2].Value, culture, out int y))
            return false;
        coordinate = new Vector2Int(x, y);
        return true;
    }

    public static string FormatCoordinateInString(string text) => TryGetCoordinateFromString(text, out var coordinate, out var match)
        ? text.Replace(match.Value, UIUtil.GetUILabelCoordinateString(coordinate))
        : text;

    public void ProcessLabel()
    {
        if (label == null) label = GetComponent<Label>();
        if (label == null) return;
        if (label.GetComponent<BoxCollider>() == null)
        {
            label.AddComponent<BoxCollider>();
            label.ColliderFollowsSize = true;
            label.ResizeCollider();
        }
        var listener = EventListener.Get(label.SceneObject);
        listener.onClick -= OnCoordinateClick;
        listener.onClick += OnCoordinateClick;
    }

    public void OnCoordinateClick(SceneObject sender)
    {
        if (label != null && TryGetCoordinateFromString(label.text, out var coordinate, out _)) onCoordinateClick?.Invoke(coordinate);
    }

    private void OnFirstFrame() => ProcessLabel();
}
