namespace Cinderhold.Engine;

/// <summary>The size of a texture whose alpha is stored in a second texture, and the material that combines them.</summary>
public sealed class ETC1TextureInfo : DataAsset
{
    public int width, height;
    public Material? etcMat;
}
