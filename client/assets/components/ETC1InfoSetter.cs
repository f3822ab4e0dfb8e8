using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Sets the color and alpha textures of a two-part picture on the renderer of its object.</summary>
public class ETC1InfoSetter : Component
{
    // Shared by all instances, since renderers copy the values.
    private static MaterialPropertyBlock? mpb;

    public Vector4 tilingOffset = new(1, 1, 0, 0);
    public ETC1TextureInfo? etc;
    public string mainTexName = "";
    public string mainTexTilingOffsetName = "";
    public string alphaTexName = "";

    public static void ResetStatic() => mpb = null;

    private void OnFirstFrame()
    {
        mpb ??= new MaterialPropertyBlock();
        mpb.Clear();
        var material = etc == null ? null : etc!.etcMat;
        if (material == null) return;
        mpb.SetTexture(mainTexName, material.MainTexture);
        mpb.SetVector(mainTexTilingOffsetName, tilingOffset);
        mpb.SetTexture(alphaTexName, material.GetTexture("_AlphaTex"));
        GetComponent<Renderer>()?.SetPropertyBlock(mpb);
    }
}
