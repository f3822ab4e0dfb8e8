namespace Cinderhold.Engine;

/// <summary>Clips the elements below its object to the opaque area of the element on the same object.</summary>
public sealed class CanvasMask : Component
{
    private static Material? _opening;

    /// <summary>Whether the element on the same object is itself visible.</summary>
    [Authored] public bool ShowsGraphic { get; set; } = true;

    internal static Material Opening => _opening ??= new Material("Unlit/Transparent Colored_Etc2 Mask");
    internal static Material Closing => WidgetMaterials.Eraser(Opening);
}
