using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The default styles of all kinds of controls.</summary>
public sealed class GuiSkin
{
    private static readonly Color _dark = new(0.1f, 0.18f, 0.2f, 0.75f);

    public GuiStyle Label { get; init; } = new();

    public GuiStyle Button { get; init; } = new()
    {
        FontSize = 19,
        Alignment = TextAnchor.MiddleCenter,
        Face = _dark,
        HoverFace = _dark.WithAlpha(0.95f),
        OnEdge = Color.White,
        Padding = new Vector2(12, 6),
    };

    /// <summary>The face and the edge are those of the mark in front of the caption.</summary>
    public GuiStyle Toggle { get; init; } =
        new() { Alignment = TextAnchor.MiddleLeft, Face = _dark, Edge = Color.Gray, OnFace = Color.White };

    public GuiStyle TextField { get; init; } =
        new() { Alignment = TextAnchor.MiddleLeft, Face = _dark, OnEdge = Color.White, Padding = new Vector2(6, 2) };

    /// <summary>The style of sliders and scroll bars: Face is the track, OnFace the thumb.</summary>
    public GuiStyle Bar { get; init; } = new() { Face = _dark, OnFace = Color.Gray };

    public GuiStyle Box { get; init; } = new() { Face = _dark, Padding = new Vector2(6) };

    /// <summary>The text settings are those of the title.</summary>
    public GuiStyle Window { get; init; } = new() { Face = _dark.WithAlpha(1), Padding = new Vector2(16), Wraps = true };

    /// <summary>The color that darkens the picture behind a modal window.</summary>
    public Color Shade { get; init; } = new(0, 0, 0, 0.6f);
}
