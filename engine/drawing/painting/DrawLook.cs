using System;
using System.Runtime.CompilerServices;

namespace Cinderhold.Engine;

/// <summary>The settings by which something is drawn. Neighbors in the drawing order with equal settings are drawn by one call.</summary>
public struct DrawLook : IEquatable<DrawLook>
{
    public Material Material;
    /// <summary>The main texture, which overrides the material's: a sprite has a texture of its own.</summary>
    public Texture? Texture;
    public MaterialPropertyBlock? Block;
    public MaskInteraction Mask;

    public readonly bool Equals(DrawLook other) =>
        ReferenceEquals(Material, other.Material) && ReferenceEquals(Texture, other.Texture) && ReferenceEquals(Block, other.Block) && Mask == other.Mask;

    public override readonly bool Equals(object? other) => other is DrawLook look && Equals(look);
    public override readonly int GetHashCode() =>
        HashCode.Combine(RuntimeHelpers.GetHashCode(Material), RuntimeHelpers.GetHashCode(Texture), RuntimeHelpers.GetHashCode(Block), Mask);
}
