using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using GPUInstanceRenderer;

namespace Cinderhold;

/// <summary>The model of a crowd: a mesh, and a material that animates the mesh with a texture.</summary>
public class GPUInstanceRendererAsset : DataAsset
{
    /// <summary>A clip with its rows in the animation texture, as v coordinates.</summary>
    [Authored]
    public class AnimationInfo
    {
        public string name = "";
        public float length, animStartV, animEndV;

        /// <summary>The length of a fade into this clip, in seconds.</summary>
        public float transition;
        public bool isLoop, isDefault;
    }

    [NotAuthored] public List<GPUInstanceRendererGroup> groups = [];
    public Material? material;
    public Mesh? mesh;
    public Vector3 boundingCenter;
    public float boundingRadius;
    public List<AnimationInfo> animationInfos = [];

    /// <summary>
    /// The figure from which the mesh, the material, the sphere and the clips are created; null if they are set directly.
    /// </summary>
    public SkeletonData? figure;

    /// <summary>The length of the fades between the figure's clips, in seconds.</summary>
    public float figureTransition = 0.2f;

    /// <summary>The clips of the figure that play once. All others loop.</summary>
    public List<string> playedOnce = [];

    /// <summary>The shader values of the group that is being drawn. Each group has a block of its own until the end of the frame.</summary>
    public MaterialPropertyBlock? MaterialBlock { get; private set; }

    public int GroupCount => groups?.Count ?? 0;

    /// <summary>Called after the last group was dropped.</summary>
    public Action? UnloadHandler { get; set; }

    public void TakeFigure()
    {
        if (figure == null || mesh != null) return;
        var baked = new BakedSkeleton(figure);
        (mesh, material) = (baked.Mesh, baked.Material);
        boundingCenter = new Vector3(baked.Range.X + baked.Range.Z / 2, baked.Range.Y + baked.Range.W / 2, 0);
        boundingRadius = new Vector2(baked.Range.Z, baked.Range.W).Length() / 2;
        foreach (var clip in baked.Clips)
            animationInfos.Add(new AnimationInfo
            {
                name = clip.Name,
                length = clip.Length,
                animStartV = clip.From,
                animEndV = clip.To,
                transition = figureTransition,
                isLoop = !playedOnce.Contains(clip.Name),
                isDefault = animationInfos.Count == 0,
            });
    }

    public void Prepare()
    {
        if (MaterialBlock == null) MaterialBlock = new MaterialPropertyBlock();
        else MaterialBlock.Clear();
    }

    public void SetFloatArray(string key, float[] values) => MaterialBlock?.SetFloats(key, values);

    public void DrawInstance(Matrix4x4[]? matrixs, int count)
    {
        if (mesh != null && material != null && matrixs != null) Graphics.DrawInstanced(mesh, 0, material, matrixs, count, MaterialBlock);
    }

    public void Render()
    {
        foreach (var group in groups)
        {
            MaterialBlock = group.Block;
            group.Render();
        }
        for (int i = groups.Count - 1; i >= 0; i--) groups[i].UpdateRemoveTimer(Time.DeltaTime);
    }

    /// <summary>Returns the newest group that has room for a unit, or a new group.</summary>
    public GPUInstanceRendererGroup GetUsableGroup()
    {
        groups ??= [];
        for (int i = groups.Count - 1; i >= 0; i--)
            if (!groups[i].IsFull()) return groups[i];
        groups.Add(new GPUInstanceRendererGroup(this));
        return groups[^1];
    }

    public void OnUpdaterCleaned(GPUInstanceRendererGroup group)
    {
        group.Dispose();
        groups.Remove(group);
        if (groups.Count == 0) UnloadHandler?.Invoke();
    }

    public void Clear()
    {
        foreach (var group in groups) group.Dispose();
        groups.Clear();
        UnloadHandler?.Invoke();
    }
}
