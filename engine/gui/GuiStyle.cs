using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>How a control or a group of the immediate-mode interface looks.</summary>
public sealed record GuiStyle
{
    public int FontSize { get; set; } = 18;
    public FontStyle FontStyle { get; set; }
    public Color TextColor { get; set; } = Color.White;
    public TextAnchor Alignment { get; set; }

    /// <summary>Whether a text that is too wide is wrapped.</summary>
    public bool Wraps { get; set; }

    public int NoteSize { get; set; } = 14;
    public Color NoteColor { get; set; } = Color.Gray;

    /// <summary>Whether the note stands below the text instead of beside it.</summary>
    public bool IsNoteBelow { get; set; }

    public float PictureSize { get; set; } = 24;

    public Color Face { get; set; }

    /// <summary>The color of the face while the pointer is over the control.</summary>
    public Color? HoverFace { get; set; }

    public Color Edge { get; set; }

    /// <summary>The colors of a control that is selected, ticked or focused.</summary>
    public Color? OnFace { get; set; }
    public Color? OnEdge { get; set; }
    public Color? OnTextColor { get; set; }

    /// <summary>The length by which each corner is cut off.</summary>
    public float Cut { get; set; }

    public Vector2 Padding { get; set; }

    /// <summary>The distance between the members of a group, and between the buttons of a grid.</summary>
    public float Gap { get; set; } = 4;

    public float MinHeight { get; set; }
}
