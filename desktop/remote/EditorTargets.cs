using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO.Enumeration;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using ZMatch3Editor;

namespace Cinderhold.Desktop;

/// <summary>
/// Targets in the level editor, which are not scene objects: "gui:Save" is the control with this caption or tooltip (controls come
/// before labels), "gui:Set#2" the second such control, "square:3,4" a cell of the board.
/// </summary>
internal static class EditorTargets
{
    public static Vector2? Place(string name) => name.Split(':', 2) switch
    {
        ["gui", var caption] => ControlPlace(caption.Split('#')),
        ["square", var cell] when cell.Split(',') is [var x, var y] && Scenes.FindFirst<ZEditorEraseMapBoard>() is { } board =>
            board.ScreenPlaceOf(new ZCoordinate(Number(x), Number(y))),
        _ => null,
    };

    /// <summary>Returns a line for each visible control.</summary>
    public static IEnumerable<string> Describe() =>
        from control in Shown
        select $"{control.Kind} \"{control.Content.Text.ReplaceLineEndings(" ")}\" \"{control.Content.Note}\"{(control.IsOn ? " on" : "")}";

    private static IEnumerable<GuiControl> Shown => Gui.Controls.Where(control => control is { IsInView: true, IsEnabled: true });

    private static Vector2? ControlPlace(string[] caption) => Shown
        .Where(control => Fits(control.Content.Text, caption[0]) || Fits(control.Content.Note, caption[0]))
        .OrderBy(control => control.Kind == GuiControlKind.Label)
        .Select(control => (Vector2?)new Vector2(control.Place.Center.X, Screen.Height - control.Place.Center.Y))
        .ElementAtOrDefault(caption is [_, var number] ? Number(number) - 1 : 0);

    private static bool Fits(string? text, string pattern) => FileSystemName.MatchesSimpleExpression(pattern, text.AsSpan().Trim());

    private static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
}
