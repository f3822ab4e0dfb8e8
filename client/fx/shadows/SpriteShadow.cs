using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Gives all sprites of a material a shadow of their full size, while it is on.</summary>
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

    private void OnDeactivated()
    {
        if (mat == null) return;
        mat.SetVector(ShadowProperties.Offset, default);
        mat.SetVector(ShadowProperties.Scale, ShadowProperties.Whole);
    }
}
