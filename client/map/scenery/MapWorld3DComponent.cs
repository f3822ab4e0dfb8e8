using System.Collections.Generic;
using Cinderhold.Engine;
using ZAD.Framework.Map;

namespace Framework.MapEditorRuntime;

/// <summary>A mountain or a lake, with a model for each camera level.</summary>
public class MapWorld3DComponent : MapWorldEntityComponent
{
    private const int LakeAboveMountain = 50;

    /// <summary>
    /// The models. At camera level n, the model with the index <see cref="MapWorldEntityComponent.minLod"/> + n is shown if that index
    /// is below <see cref="MapWorldEntityComponent.maxLod"/>. A model can be used for several levels.
    /// </summary>
    public SceneObject?[] lods = [];

    private int _level = -1;
    private List<MeshRenderer>? _renderer;

    public List<MeshRenderer> MapRender => _renderer ??= GetComponentsInChildren<MeshRenderer>(includeInactive: true);

    public override void OnReinitialize()
    {
        foreach (var renderer in MapRender)
            if (renderer.SharedMaterial is { } material)
                material.RenderQueue =
                    MAP_ENTITY_RENDERQUEUE.Mountain + (material.Shader.Name.Contains("ZAD/Lake") ? LakeAboveMountain : 0);
    }

    public override void OnUpdateCameraDistance(float distance, int level, float scale)
    {
        if (level == _level) return;
        _level = level;
        int index = minLod + level;
        var shown = index >= 0 && index < maxLod && index < lods.Length ? lods[index] : null;
        foreach (var model in lods)
            if (model != null) model.SetActive(model == shown);
    }
}
