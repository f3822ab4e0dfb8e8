using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// Textures with the baked light of a scene. The shader of a mesh whose renderer names one reads it as "_Lightmap", at the second
/// texture coordinates scaled and moved by "_Lightmap_ST"; "_Lightmapped" is then 1.
/// </summary>
public static class Lightmaps
{
    internal static readonly ShaderProperty Texture = "_Lightmap", Place = "_Lightmap_ST", IsUsed = "_Lightmapped";

    public static IReadOnlyList<Texture2D> Colors { get; set; } = [];

    /// <summary>Whether the textures also store the direction of the light.</summary>
    public static bool AreDirectional { get; set; }

    /// <summary>Returns null when there is no lightmap with this number, or when it was destroyed.</summary>
    internal static Texture2D? Find(int index) => (uint)index < (uint)Colors.Count && Colors[index] != null ? Colors[index] : null;

    internal static void Clear() => (Colors, AreDirectional) = ([], false);
}
