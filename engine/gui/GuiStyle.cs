namespace Cinderhold.Engine;

/// <summary>How a part of the immediate-mode interface looks.</summary>
public sealed class GuiStyle
{
    public int FontSize { get; set; } = 18;
    public FontStyle FontStyle { get; set; }
    public Color TextColor { get; set; } = Color.White;
    public TextAnchor Alignment { get; set; }

    /// <summary>What texts and buttons look like that are given no style.</summary>
    public static GuiStyle Label { get; } = new();
    public static GuiStyle Button { get; } = new() { FontSize = 19, Alignment = TextAnchor.MiddleCenter };
}
