using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Draws lines along the edges of the shapes in the camera's picture.</summary>
public class ScreenEdgeDetectNormalsAndDepth : ScreenPostEffectsBase, IImageFilter
{
    private static readonly ShaderProperty
        _edgeOnly = "_EdgeOnly", _edgeColor = "_EdgeColor", _backgroundColor = "_BackgroundColor",
        _sampleDistance = "_SampleDistance", _sensitivity = "_Sensitivity";

    /// <summary>0 draws the lines over the picture, 1 the lines alone.</summary>
    public float EdgesOnly;
    public Color EdgeColor = Color.Black, BackgroundColor = Color.White;

    /// <summary>The thickness of the lines.</summary>
    public float SampleDistance = 1;
    public float SensitivityDepth = 1, SensitivityNormals = 1;

    public void OnImageDrawn(RenderTexture source, RenderTexture? destination)
    {
        if (Material is { } material)
        {
            material.SetFloat(_edgeOnly, EdgesOnly);
            material.SetColor(_edgeColor, EdgeColor);
            material.SetColor(_backgroundColor, BackgroundColor);
            material.SetFloat(_sampleDistance, SampleDistance);
            material.SetVector(_sensitivity, new(SensitivityNormals, SensitivityDepth, 0, 0));
        }
        Graphics.Copy(source, destination, Material);
    }

    private void OnActivated()
    {
        if (GetComponent<Camera>() is { } camera) camera.DepthTextures |= DepthTextures.DepthNormals;
    }
}
