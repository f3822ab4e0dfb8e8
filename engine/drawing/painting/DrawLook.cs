using System;
using System.Runtime.CompilerServices;

namespace Cinderhold.Engine;

/// <summary>How something is drawn: neighbors in the order that are alike in this become one call.</summary>
public struct DrawLook : IEquatable<DrawLook>
{
    public Material Material;
    /// <summary>Holds as the main texture over that of the material: a sprite brings its own.</summary>
    public Texture? Texture;
    public MaterialPropertyBlock? Block;
    public MaskInteraction Mask;

    public readonly bool Equals(DrawLook other) =>
        ReferenceEquals(Material, other.Material) && ReferenceEquals(Texture, other.Texture) && ReferenceEquals(Block, other.Block) && Mask == other.Mask;

    public override readonly bool Equals(object? other) => other is DrawLook look && Equals(look);
    public override readonly int GetHashCode() =>
        HashCode.Combine(RuntimeHelpers.GetHashCode(Material), RuntimeHelpers.GetHashCode(Texture), RuntimeHelpers.GetHashCode(Block), Mask);
}
