using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Exchanges the materials of a model for others, and back.</summary>
public class ModelMaterialReplaceComponent : Component
{
    [Authored]
    public class ModelRendererGroup
    {
        public Renderer? renderer;

        /// <summary>The materials that the renderer does not currently use.</summary>
        public Material?[] replaceMaterials = [];
    }

    public ModelRendererGroup[] renderers = [];

    private bool _inReplacement;

    public void ExchangeMaterial(bool useReplacement)
    {
        if (useReplacement == _inReplacement) return;
        _inReplacement = useReplacement;
        foreach (var group in renderers)
            if (group.renderer != null)
                (group.renderer.SharedMaterials, group.replaceMaterials) = (group.replaceMaterials, [.. group.renderer.SharedMaterials]);
    }
}
