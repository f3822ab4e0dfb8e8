namespace Cinderhold.Engine;

/// <summary>The materials of renderers that have none of their own. They are shared and must not be changed.</summary>
public static class DefaultMaterials
{
    private static Material? _sprite, _text, _particles, _copy, _over, _depthNormals;

    public static Material Sprite => _sprite ??= new Material("Engine/Sprite");
    /// <summary>The material for the glyphs of fonts.</summary>
    public static Material Text => _text ??= new Material("Engine/Text");
    public static Material Particles => _particles ??= new Material("Engine/Particle");
    /// <summary>Replaces the target's pixels by a texture.</summary>
    public static Material Copy => _copy ??= new Material("Engine/Copy");
    /// <summary>Blends a texture that was drawn on a transparent background over the target.</summary>
    public static Material Over => _over ??= new Material("Engine/Over");
    /// <summary>Draws the distance and the normals of surfaces.</summary>
    internal static Material DepthNormals => _depthNormals ??= new Material("Engine/DepthNormals");
}
