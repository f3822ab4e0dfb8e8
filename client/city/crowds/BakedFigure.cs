using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// A figure whose animation clips are stored in a texture. A renderer only needs to know the clip, and the graphics card performs
/// the animation.
/// </summary>
public class BakedFigure : DataAsset
{
    private static readonly ShaderProperty _clip = "_Clip";

    public SkeletonData? figure;

    private BakedSkeleton? _baked;

    private BakedSkeleton Baked => _baked ??= Bake();

    /// <summary>Sets the figure's mesh and material on a renderer.</summary>
    public void Dress(MeshRenderer renderer) => (renderer.Mesh, renderer.SharedMaterial) = (Baked.Mesh, Baked.Material);

    /// <summary>Returns the length of a clip in seconds, or 0 if the figure does not have the clip.</summary>
    public float LengthOf(string clipName) => Find(clipName).Length;

    /// <summary>Plays a clip in a loop. An unknown name is ignored.</summary>
    public void Play(MeshRenderer renderer, MaterialPropertyBlock block, string clipName, float speed, float normalizedTime)
    {
        if (Find(clipName) is not { Length: > 0 } clip) return;
        float roundsPerSecond = speed / clip.Length;
        float phaseAtTimeZero = (float)((normalizedTime - Time.Now * roundsPerSecond) % 1);
        block.SetVector(_clip, new Vector4(clip.From, clip.To, roundsPerSecond, phaseAtTimeZero));
        renderer.SetPropertyBlock(block);
    }

    private BakedSkeletonClip Find(string clipName) => Baked.Clips.FirstOrDefault(clip => clip.Name == clipName);

    private BakedSkeleton Bake()
    {
        var baked = new BakedSkeleton(figure ?? throw new InvalidOperationException($"'{Name}': expected a figure to bake, got none"));
        baked.Material.Shader = Shader.Find("Map/BakedFigure") ?? Shader.StandIn;
        return baked;
    }
}
