/*
 * Builds label strings: color tags around a text, and map coordinates with colons, a comma or
 * spaced letters. The vector overloads and the GetUILabel variants pass their values on to the
 * methods that format, so a change of style belongs in those. Numbers are written in the invariant
 * culture, so the system's language does not alter them.
 */
using System;
using Cinderhold.Engine;

namespace Cinderhold;

// Formats texts for labels, such as color codes and map positions.
public static partial class UIUtil
{
    /// <summary>
    /// "Hi" with "FF0000" becomes "[FF0000]Hi[-]"; the closing tag ends the color for text that
    /// follows.
    /// </summary>
    public static string UiLabelWithColor(string text, string color) => $"[{color}]{text}[-]";
    public static string UiLabelAddUnderscore(string text) => text;

    public static string GetCoordinateString(int x, int y) => FormattableString.Invariant($"X:{x}   Y:{y}");
    public static string GetCoordinateString(Vector2Int place) => GetCoordinateString(place.X, place.Y);
    public static string GetUILabelCoordinateString(int x, int y) => GetCoordinateString(x, y);
    public static string GetUILabelCoordinateString(Vector2Int place) => GetCoordinateString(place);

    public static string GetCommaCoordinateString(int x, int y) => FormattableString.Invariant($"{x},{y}");
    public static string GetUILabelCommaCoordinateString(int x, int y) => GetCommaCoordinateString(x, y);

    public static string GetSpaceCoordinateString(int x, int y) => FormattableString.Invariant($"X {x}  Y {y}");
    public static string GetUILabelSpaceCoordinateString(int x, int y) => GetSpaceCoordinateString(x, y);
    public static string GetSpaceCoordinateString(int blockIndex, int x, int y) => FormattableString.Invariant($"# {blockIndex} X {x}  Y {y}");
}
