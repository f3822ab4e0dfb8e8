using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Tells a renderer which lightmap lights it, and where its part lies there.</summary>
public class RendererLightmapParamSetter : Component
{
    public Renderer? targetRenderer;
    public int lightmapIndex;

    /// <summary>Scale and offset.</summary>
    public Vector4 lightmapParam;

    private void OnActivated()
    {
        if (targetRenderer != null) (targetRenderer.LightmapIndex, targetRenderer.LightmapScaleOffset) = (lightmapIndex, lightmapParam);
    }

    private void OnFirstFrame() => OnActivated();
}
