using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>What a shader is given for a property: a number or vector, or a texture or array.</summary>
public readonly struct ShaderValue
{
    /// <summary>The numbers; a single one is in X.</summary>
    public readonly Vector4 Vector;

    /// <summary>A <see cref="Texture"/>, or an array of float, Vector4 or Matrix4x4; null for numbers.</summary>
    public readonly object? Reference;

    public ShaderValue(Vector4 vector) => Vector = vector;
    public ShaderValue(object? reference) => Reference = reference;
}
