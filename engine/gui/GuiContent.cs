namespace Cinderhold.Engine;

/// <summary>What a control shows: a caption, a quieter note that goes with it, and a picture before both.</summary>
public readonly record struct GuiContent(string Text, string? Note = null, Sprite? Picture = null)
{
    public static implicit operator GuiContent(string text) => new(text);
}
