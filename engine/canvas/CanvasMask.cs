namespace Cinderhold.Engine;

/// <summary>The elements below its object are seen only where the element on it is solid.</summary>
public sealed class CanvasMask : Component
{
    private static Material? _opening;

    /// <summary>The element on the same object is seen itself.</summary>
    [Authored] public bool ShowsGraphic { get; set; } = true;

    internal static Material Opening => _opening ??= new Material("Unlit/Transparent Colored_Etc2 Mask");
    internal static Material Closing => WidgetMaterials.Eraser(Opening);
}
