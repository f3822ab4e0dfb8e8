/*
 * Writes the shadow values to the material at activation and again in each frame, so changes to
 * the public fields show at once.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows full shadows for all sprites of a material, while the component is active.</summary>
public class SpriteShadow : Component
{
    public Material? mat;
    public Vector3 shadowMaxScale, shadowMaxOffset;

    private void OnActivated() => OnFrame();

    private void OnFrame()
    {
        if (mat == null) return;
        mat.SetVector(ShadowProperties.Offset, new(shadowMaxOffset, 0));
        mat.SetVector(ShadowProperties.Scale, new(shadowMaxScale, 0));
        mat.SetFloat(ShadowProperties.Strength, 1);
    }

    /// <summary>
    /// The material outlives the component's activity, so offset and scale are put back to neutral
    /// values here.
    /// </summary>
    private void OnDeactivated()
    {
        if (mat == null) return;
        mat.SetVector(ShadowProperties.Offset, default);
        mat.SetVector(ShadowProperties.Scale, ShadowProperties.Whole);
    }
}
