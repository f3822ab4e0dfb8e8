using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Textures with the light that was baked into a scene.</summary>
public static class Lightmaps
{
    public static IReadOnlyList<Texture2D> Colors { get; set; } = [];

    /// <summary>Whether they also tell where the light came from.</summary>
    public static bool AreDirectional { get; set; }
}
