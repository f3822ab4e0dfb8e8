namespace Cinderhold.Engine;

/// <summary>The content of a control: a caption, an optional note in a quieter color, and an optional picture in front of both.</summary>
public readonly record struct GuiContent(string Text, string? Note = null, Sprite? Picture = null)
{
    public static implicit operator GuiContent(string text) => new(text);
}
