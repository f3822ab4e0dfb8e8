using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Scrolls the three textures of a water surface. Speeds are in texture units a second.</summary>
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
