/*
 * Gives one shared property block with a tint color to a list of renderers; ChangeColor creates
 * the block on first use.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Tints many renderers at once without changing their materials.</summary>
public class BatchRendererScriptableAdjustColor : Component
{
    private static MaterialPropertyBlock? mpb;
    private static int colorNameId = -1;

    public Renderer?[] renderers = [];

    /// <summary>
    /// The next ChangeColor then makes a new block and looks up the property id again.
    /// </summary>
    public static void ResetStatic() => mpb = null;

    public void ChangeColor(Color color)
    {
        if (mpb == null) (mpb, colorNameId) = (new MaterialPropertyBlock(), ((ShaderProperty)"_TintColor").Id);
        mpb.SetColor(colorNameId, color);
        foreach (var renderer in renderers)
            if (renderer != null) renderer.SetPropertyBlock(mpb);
    }
}
