namespace Cinderhold.Engine;

/// <summary>The elements below its object are seen only within the rectangle of the element on it.</summary>
public sealed class CanvasMask : Component
{
    private const float Always = 8, Keep = 2, Clear = 1;

    private static Material? _opening, _closing;

    /// <summary>The element on the same object is seen itself.</summary>
    [Authored] public bool ShowsGraphic { get; set; } = true;

    internal static Material Opening => _opening ??= Make(Keep);
    internal static Material Closing => _closing ??= Make(Clear);

    private static Material Make(float change)
    {
        var made = new Material("Sprites/Default");
        made.SetColor("_Color", Color.Clear);
        made.SetFloat("_Stencil", 1);
        made.SetFloat("_StencilComp", Always);
        made.SetFloat("_StencilOp", change);
        return made;
    }
}
