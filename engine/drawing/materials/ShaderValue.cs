using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The value of a shader property: a number, a vector, a texture or an array.</summary>
public readonly struct ShaderValue
{
    /// <summary>The numeric value; a single number is in X.</summary>
    public readonly Vector4 Vector;

    /// <summary>A <see cref="Texture"/>, or an array of float, Vector4 or Matrix4x4; null for a numeric value.</summary>
    public readonly object? Reference;

    public ShaderValue(Vector4 vector) => Vector = vector;
    public ShaderValue(object? reference) => Reference = reference;
}
