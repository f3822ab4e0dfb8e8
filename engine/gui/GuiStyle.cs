using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>How a control or a group of the immediate-mode interface looks.</summary>
public sealed record GuiStyle
{
    public int FontSize { get; set; } = 18;
    public FontStyle FontStyle { get; set; }
    public Color TextColor { get; set; } = Color.White;
    public TextAnchor Alignment { get; set; }

    /// <summary>True if a text that is wider than its place goes on in the next line.</summary>
    public bool Wraps { get; set; }

    public int NoteSize { get; set; } = 14;
    public Color NoteColor { get; set; } = Color.Gray;

    /// <summary>True if the note stands under the text, false if beside it.</summary>
    public bool IsNoteBelow { get; set; }

    public float PictureSize { get; set; } = 24;

    public Color Face { get; set; }

    /// <summary>The face under the pointer.</summary>
    public Color? HoverFace { get; set; }

    public Color Edge { get; set; }

    /// <summary>Face, edge and text of a control that is chosen, ticked or has the focus.</summary>
    public Color? OnFace { get; set; }
    public Color? OnEdge { get; set; }
    public Color? OnTextColor { get; set; }

    /// <summary>How much is cut off each corner.</summary>
    public float Cut { get; set; }

    public Vector2 Padding { get; set; }

    /// <summary>Between the members of a group, and between the buttons of a grid.</summary>
    public float Gap { get; set; } = 4;

    public float MinHeight { get; set; }
}
