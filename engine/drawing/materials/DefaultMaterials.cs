namespace Cinderhold.Engine;

/// <summary>What renderers are drawn with until they are given a material. Shared: never change them.</summary>
public static class DefaultMaterials
{
    private static Material? _sprite, _text, _particles, _copy, _over, _depthNormals;

    public static Material Sprite => _sprite ??= new Material("Engine/Sprite");
    /// <summary>For the glyphs of fonts.</summary>
    public static Material Text => _text ??= new Material("Engine/Text");
    public static Material Particles => _particles ??= new Material("Engine/Particle");
    /// <summary>Puts a texture in place of what is there.</summary>
    public static Material Copy => _copy ??= new Material("Engine/Copy");
    /// <summary>Lays a picture that was drawn on nothing over what is there.</summary>
    public static Material Over => _over ??= new Material("Engine/Over");
    /// <summary>How far away things are and where they face.</summary>
    internal static Material DepthNormals => _depthNormals ??= new Material("Engine/DepthNormals");
}
