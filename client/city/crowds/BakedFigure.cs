using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A figure whose clips are baked into a texture: a renderer is told once what to play, and the graphics card does the rest.</summary>
public class BakedFigure : DataAsset
{
    private static readonly ShaderProperty _clip = "_Clip";

    public SkeletonData? figure;

    private BakedSkeleton? _baked;

    private BakedSkeleton Baked => _baked ??= Bake();

    /// <summary>Gives a renderer the figure's mesh and material.</summary>
    public void Dress(MeshRenderer renderer) => (renderer.Mesh, renderer.SharedMaterial) = (Baked.Mesh, Baked.Material);

    /// <summary>In seconds; 0 for a clip that the figure does not have.</summary>
    public float LengthOf(string clipName) => Find(clipName).Length;

    /// <summary>Plays a clip over and over. An unknown name changes nothing.</summary>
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
