using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Scrolls the texture of its object's renderer.</summary>
public class UVAnimation : Component
{
    /// <summary>The longest time that counts for one frame, so that the texture does not jump after a slow one.</summary>
    private const float LongestFrame = 0.0333f;

    private static MaterialPropertyBlock? mpb;
    private static int nameId = -1;

    /// <summary>The speed, in sizes of the texture per second.</summary>
    public float x1speed, y1speed;
    public float tilingX = 1, tilingY = 1;

    private Vector4 v1;
    private Renderer? _renderer;

    public static void ResetStatic() => (mpb, nameId) = (null, -1);

    private void OnFirstFrame()
    {
        v1 = new Vector4(tilingX, tilingY, 0, 0);
        _renderer = GetComponent<Renderer>();
    }

    private void OnFrame()
    {
        if (_renderer == null) return;
        if (mpb == null) (mpb, nameId) = (new MaterialPropertyBlock(), ShaderProperty.MainTexturePlace.Id);
        float seconds = Math.Clamp(Time.SmoothDeltaTime, 0, LongestFrame);
        v1.Z = (v1.Z + x1speed * seconds) % 1;
        v1.W = (v1.W + y1speed * seconds) % 1;
        _renderer.GetPropertyBlock(mpb);
        mpb.SetVector(nameId, v1);
        _renderer.SetPropertyBlock(mpb);
    }
}
