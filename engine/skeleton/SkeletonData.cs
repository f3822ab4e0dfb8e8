using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A figure of jointed parts with its clips. Many skeletons can share it.</summary>
public sealed class SkeletonData : DataAsset
{
    private Material? _material;
    private int[]? _order;

    /// <summary>The size of one pixel of the drawing, in units.</summary>
    [Authored] public float Scale { get; set; } = 0.01f;

    /// <summary>The parts in drawing order, the rearmost first. They share one texture.</summary>
    public List<SkeletonPart> Parts = [];
    public List<SkeletonClip> Clips = [];

    /// <summary>The material of all skeletons of this figure that have none of their own.</summary>
    [Authored]
    public Material? Material
    {
        get
        {
            if (_material != null || Parts.Find(part => part.Sprite != null) is not { } part) return _material;
            return _material = new Material("Skeleton") { Name = Name, MainTexture = part.Sprite!.Texture };
        }
        set => _material = value;
    }

    public SkeletonClip? FindClip(string name) => Clips.Find(clip => clip.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Returns the same figure with the sprites of another atlas, matched by name.</summary>
    public SkeletonData With(SkeletonAtlas atlas, float scale)
    {
        var dressed = (SkeletonData)CopyAsset();
        (dressed.Scale, dressed.Material) = (scale, atlas.Material);
        foreach (var part in dressed.Parts) part.Sprite = part.Sprite == null ? null : atlas.GetSprite(part.Name);
        return dressed;
    }

    /// <summary>
    /// The indexes of the parts, each after its parent. Parts whose parents form a circle, which only a damaged file can contain,
    /// are left out.
    /// </summary>
    internal ReadOnlySpan<int> Order => _order ??= FindOrder();

    private int[] FindOrder()
    {
        var order = new List<int>();
        for (int before = -1; before != order.Count;)
        {
            before = order.Count;
            for (int i = 0; i < Parts.Count; i++)
                if (!order.Contains(i) && (Parts[i].Parent == -1 || order.Contains(Parts[i].Parent))) order.Add(i);
        }
        return [.. order];
    }
}
