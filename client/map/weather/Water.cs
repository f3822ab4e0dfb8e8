using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Scrolls the three textures of a water surface. The speeds are in texture units per second.</summary>
public class Water : Component
{
    public Vector2 albedoSpeed, wavesSpeed, foamSpeed;

    private Vector2 albedoOffset, wavesOffset, foamOffset;

    private void OnFrame()
    {
        if (GetComponent<Renderer>()?.SharedMaterial is not { } material) return;
        TextureScroll.Advance(material, TextureScroll.Albedo, ref albedoOffset, albedoSpeed);
        TextureScroll.Advance(material, TextureScroll.Waves, ref wavesOffset, wavesSpeed);
        TextureScroll.Advance(material, TextureScroll.Foam, ref foamOffset, foamSpeed);
    }
}
