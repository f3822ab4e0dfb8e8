/*
 * Writes tint values into a property block that the caller owns, and picks a texture format by
 * asking the graphics device. The same block is handed back so that calls can be chained, and a
 * null block gives null.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Sets the values of the shaders that replace colors.</summary>
public static class ShaderHelper
{
    private static readonly ShaderProperty _from = "_ColorMaskFrom", _to = "_ColorMaskTo", _blend = "_Blend";
    private static readonly TextureFormat[] _wanted = [TextureFormat.R8, TextureFormat.Rgb565, TextureFormat.RgbaHalf];

    public static MaterialPropertyBlock? ApplyColor_PhotoShop_Mode(MaterialPropertyBlock? block, Color color)
    {
        if (block == null) return null;
        block.SetColor(_from, color);
        // A blend of 0 goes with the single color; the value of _to in the block is left
        // untouched.
        block.SetFloat(_blend, 0);
        return block;
    }

    public static MaterialPropertyBlock? TweenColor_PhotoShop_Mode(MaterialPropertyBlock? block, Color from, Color to, float blend)
    {
        if (block == null) return null;
        block.SetColor(_from, from);
        block.SetColor(_to, to);
        block.SetFloat(_blend, blend);
        return block;
    }

    /// <summary>Returns the smallest texture format for a mask that the graphics card supports.</summary>
    public static TextureFormat GetPlatformSupportRenderTextureFormat()
    {
        // The order of _wanted decides: without R8 but with Rgb565, the result is Rgb565.
        foreach (var format in _wanted)
            if (Graphics.Device.Supports(format)) return format;
        return TextureFormat.Rgba32;
    }
}
