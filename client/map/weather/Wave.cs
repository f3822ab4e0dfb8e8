using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Scrolls the main texture of a surface. The speed is in texture units per second.</summary>
public class Wave : Component
{
    public Vector2 albedoSpeed;

    private Vector2 albedoOffset;

    private void OnFrame()
    {
        if (GetComponent<Renderer>()?.SharedMaterial is { } material)
            TextureScroll.Advance(material, TextureScroll.Albedo, ref albedoOffset, albedoSpeed);
    }
}
