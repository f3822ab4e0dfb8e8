using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>What the shaders that draw a shadow under a sprite read.</summary>
internal static class ShadowProperties
{
    public static readonly ShaderProperty
        Offset = "_ShadowMatch3CurrentOffset", Scale = "local_scale", Flip = "param_scale", Strength = "_ShadowFadeInSpeed";

    /// <summary>The largest shadow.</summary>
    public static readonly Vector4 Whole = Vector4.One;
}
