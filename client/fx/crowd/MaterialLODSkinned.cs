using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Draws a mesh with bones with simpler materials when it is farther from the camera.</summary>
public class MaterialLODSkinned : Component
{
    private static Camera? _camera;

    public SkinnedMeshRenderer? meshRenderer;

    /// <summary>The greatest distance for each material except the last one.</summary>
    public float[]? lodDistances;
    public Material?[]? lodMaterials;

    public static void ResetStatic() => _camera = null;

    private void OnCreated()
    {
        if (_camera == null) _camera = Camera.Main;
    }

    private void OnBeforeDraw()
    {
        if (meshRenderer != null && LodMaterials.Choose(_camera, Transform.Position, lodDistances, lodMaterials) is { } chosen)
            meshRenderer.SharedMaterial = chosen;
    }
}
