using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Blurs the camera's image from the center outward, as in a fast forward movement.</summary>
public class CustomRadialBlur : Component, IImageFilter
{
    private static readonly ShaderProperty _distId = "_fSampleDist", _strengthId = "_fSampleStrength";

    public float sampleDist = 0.25f, sampleStrength = 1;
    public Material? radialBlurMaterial;

    public void OnImageDrawn(RenderTexture source, RenderTexture? destination)
    {
        radialBlurMaterial?.SetFloat(_distId, sampleDist);
        radialBlurMaterial?.SetFloat(_strengthId, sampleStrength);
        Graphics.Copy(source, destination, radialBlurMaterial);
    }
}
