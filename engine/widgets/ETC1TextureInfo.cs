namespace Cinderhold.Engine;

/// <summary>The size of a texture whose opacity is stored beside its colors, and the material that joins the two.</summary>
public sealed class ETC1TextureInfo : DataAsset
{
    public int width, height;
    public Material? etcMat;
}
