using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// Textures with the light that was baked into a scene. The shader of a mesh whose renderer names one reads it as
/// "_Lightmap", at its second texture coordinates placed by "_Lightmap_ST"; "_Lightmapped" is then 1.
/// </summary>
public static class Lightmaps
{
    internal static readonly ShaderProperty Texture = "_Lightmap", Place = "_Lightmap_ST", IsUsed = "_Lightmapped";

    public static IReadOnlyList<Texture2D> Colors { get; set; } = [];

    /// <summary>Whether they also tell where the light came from.</summary>
    public static bool AreDirectional { get; set; }

    /// <summary>Null when there is none of this number, or not any more.</summary>
    internal static Texture2D? Find(int index) => (uint)index < (uint)Colors.Count && Colors[index] != null ? Colors[index] : null;

    internal static void Clear() => (Colors, AreDirectional) = ([], false);
}
