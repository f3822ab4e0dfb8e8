using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The properties of the shader that draws shadows of sprites.</summary>
internal static class ShadowProperties
{
    public static readonly ShaderProperty
        Offset = "_ShadowMatch3CurrentOffset", Scale = "local_scale", Flip = "param_scale", Strength = "_ShadowFadeInSpeed";

    /// <summary>The scale of a full shadow.</summary>
    public static readonly Vector4 Whole = Vector4.One;
}
