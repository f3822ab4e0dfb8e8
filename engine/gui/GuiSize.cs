namespace Cinderhold.Engine;

/// <summary>What a control or group asks of the layout. A measure of 0 is left to its content.</summary>
public readonly record struct GuiSize(float Width = 0, float Height = 0, float MaxWidth = 0, bool ExpandWidth = false,
    bool ExpandHeight = false)
{
    /// <summary>As wide as there is room.</summary>
    public static GuiSize Stretched => new(ExpandWidth: true);

    /// <summary>As wide and as high as there is room.</summary>
    public static GuiSize Filling => new(ExpandWidth: true, ExpandHeight: true);
}
