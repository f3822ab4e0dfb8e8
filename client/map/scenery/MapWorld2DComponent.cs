using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Framework.MapEditorRuntime;

/// <summary>A group of sprites. At greater distances, some of them are hidden and the others are enlarged.</summary>
public class MapWorld2DComponent : MapWorldEntityComponent
{
    /// <summary>The levels at which some renderers are shown. Without renderers, it applies to the whole group.</summary>
    [Authored]
    public class LODInfo
    {
        public int minLevel, maxLevel;
        public SpriteRenderer?[] renderers = [];
    }

    private const int LastScaledLevel = 5;

    /// <summary>The scale of the sprites at the start of each level from 0 to 6.</summary>
    public float[] lodScales = [1, 1, 1, 1, 1, 1, 1];

    public LODInfo[] detailCtrl = [];

    private readonly List<Transform> children = [];
    private readonly List<Vector3> originChildrenScale = [];
    private int _level = -1;
    private float _distance;

    public float Distance => _distance;

    public override void OnUpdateCameraDistance(float distance, int level, float scale)
    {
        _distance = distance;
        if (level != _level) ShowLevel(level);
        if (level is < 0 or > LastScaledLevel) return;
        float factor = float.Lerp(lodScales[level], lodScales[level + 1], Math.Clamp(scale, 0, 1));
        for (int i = 0; i < children.Count; i++) children[i].LocalScale = originChildrenScale[i] * factor;
    }

    private void ShowLevel(int level)
    {
        _level = level;
        bool shown = level >= minLod && level <= maxLod;
        foreach (var detail in detailCtrl)
        {
            bool wanted = level >= detail.minLevel && level <= detail.maxLevel;
            if (detail.renderers.Length == 0) shown = wanted;
            foreach (var renderer in detail.renderers)
                if (renderer != null) renderer.Enabled = wanted;
        }
        SceneObject.SetActive(shown);
    }

    private void OnCreated()
    {
        foreach (var child in Transform.Children)
        {
            child.GetComponent<FlatCollider>()?.IsTrigger = false;
            children.Add(child);
            originChildrenScale.Add(child.LocalScale);
        }
    }
}
