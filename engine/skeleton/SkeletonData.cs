using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A figure of parts, and the clips that move it. Many skeletons may share it.</summary>
public sealed class SkeletonData : DataAsset
{
    private Material? _material;
    private int[]? _order;

    /// <summary>Units for each pixel of the drawing.</summary>
    [Authored] public float Scale { get; set; } = 0.01f;

    /// <summary>From the one that is drawn first, behind all others, to the foremost. They share one texture.</summary>
    public List<SkeletonPart> Parts = [];
    public List<SkeletonClip> Clips = [];

    /// <summary>What all skeletons of this figure are drawn with, unless they are given a material of their own.</summary>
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

    /// <summary>The same figure with the pictures of another atlas, by their names.</summary>
    public SkeletonData With(SkeletonAtlas atlas, float scale)
    {
        var dressed = (SkeletonData)CopyAsset();
        (dressed.Scale, dressed.Material) = (scale, atlas.Material);
        foreach (var part in dressed.Parts) part.Sprite = part.Sprite == null ? null : atlas.GetSprite(part.Name);
        return dressed;
    }

    /// <summary>The parts by number so that each comes after the one that it hangs on. Damaged files may hang them in a circle: those are left out.</summary>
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
