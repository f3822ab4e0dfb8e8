namespace Cinderhold.Engine;

/// <summary>The size that a control or group requests from the layout. A measure of 0 is derived from its content.</summary>
public readonly record struct GuiSize(float Width = 0, float Height = 0, float MaxWidth = 0, bool ExpandWidth = false,
    bool ExpandHeight = false)
{
    /// <summary>Takes the whole available width.</summary>
    public static GuiSize Stretched => new(ExpandWidth: true);

    /// <summary>Takes the whole available width and height.</summary>
    public static GuiSize Filling => new(ExpandWidth: true, ExpandHeight: true);
}
