using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Sets the texture tiling and offset of one renderer without copying its material.</summary>
public class TextureTilingOffsetAdjustor : Component
{
    private static MaterialPropertyBlock? mpb;

    /// <summary>Tiling x and y, then offset x and y.</summary>
    public Vector4 tilingOffset = new(1, 1, 0, 0);

    /// <summary>The shader's property, such as "_MainTex_ST".</summary>
    public string TilingOffsetName = "";

    public static void ResetStatic() => mpb = null;

    private void OnFirstFrame()
    {
        if (GetComponent<Renderer>() is not { } renderer) return;
        renderer.GetPropertyBlock(mpb ??= new MaterialPropertyBlock());
        mpb.SetVector(TilingOffsetName, tilingOffset);
        renderer.SetPropertyBlock(mpb);
    }
}
