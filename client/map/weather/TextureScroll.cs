using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Moves a texture on its surface. The shader property for the tiling and offset of a texture has the name NAME_ST.</summary>
internal static class TextureScroll
{
    public static readonly ShaderProperty Albedo = "_MainTex_ST", Waves = "_WaveTex_ST", Foam = "_FoamTex_ST";

    public static void Advance(Material material, ShaderProperty place, ref Vector2 offset, Vector2 speed)
    {
        offset += speed * Time.DeltaTime;
        offset = new Vector2(offset.X % 1, offset.Y % 1);
        var old = material.GetVector(place);
        var tiling = old is { X: 0, Y: 0 } ? Vector2.One : new Vector2(old.X, old.Y);
        material.SetVector(place, new Vector4(tiling, offset.X, offset.Y));
    }
}
