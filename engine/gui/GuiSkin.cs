using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The styles of controls that are given none of their own.</summary>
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

    /// <summary>Face and edge are those of the mark before the caption.</summary>
    public GuiStyle Toggle { get; init; } =
        new() { Alignment = TextAnchor.MiddleLeft, Face = _dark, Edge = Color.Gray, OnFace = Color.White };

    public GuiStyle TextField { get; init; } =
        new() { Alignment = TextAnchor.MiddleLeft, Face = _dark, OnEdge = Color.White, Padding = new Vector2(6, 2) };

    /// <summary>Sliders and scroll bars: the face is the track, the face when on is the thumb.</summary>
    public GuiStyle Bar { get; init; } = new() { Face = _dark, OnFace = Color.Gray };

    public GuiStyle Box { get; init; } = new() { Face = _dark, Padding = new Vector2(6) };

    /// <summary>Its text is that of the title.</summary>
    public GuiStyle Window { get; init; } = new() { Face = _dark.WithAlpha(1), Padding = new Vector2(16), Wraps = true };

    /// <summary>What lies over the picture behind a modal window.</summary>
    public Color Shade { get; init; } = new(0, 0, 0, 0.6f);
}
