using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Sets the lightmap of a renderer, and the part of the lightmap that belongs to it.</summary>
public class RendererLightmapParamSetter : Component
{
    public Renderer? targetRenderer;
    public int lightmapIndex;

    /// <summary>The scale (x, y) and the offset (z, w) of the renderer's part.</summary>
    public Vector4 lightmapParam;

    private void OnActivated()
    {
        if (targetRenderer != null) (targetRenderer.LightmapIndex, targetRenderer.LightmapScaleOffset) = (lightmapIndex, lightmapParam);
    }

    private void OnFirstFrame() => OnActivated();
}
