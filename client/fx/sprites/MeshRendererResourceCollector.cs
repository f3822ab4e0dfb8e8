using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Stores each material and mesh of a template only once, and sets them on the renderers when the template is shown.</summary>
public class MeshRendererResourceCollector : Component
{
    public MeshRenderer?[] renderers = [];

    /// <summary>The indices of the material and mesh of each renderer.</summary>
    public int[] materialIndexArr = [], meshIndexArr = [];
    public Material?[] materials = [];
    public Mesh?[] meshes = [];

    /// <summary>Moves the materials and meshes from the renderers into the arrays. Called while a template is made.</summary>
    public void CollectResource()
    {
        renderers = [.. GetComponentsInChildren<MeshRenderer>()];
        (materialIndexArr, meshIndexArr) = (new int[renderers.Length], new int[renderers.Length]);
        List<Material?> allMaterials = [];
        List<Mesh?> allMeshes = [];
        for (int i = 0; i < renderers.Length; i++)
        {
            var (renderer, filter) = (renderers[i]!, renderers[i]!.GetComponent<MeshFilter>());
            materialIndexArr[i] = IndexIn(allMaterials, renderer.SharedMaterial);
            meshIndexArr[i] = IndexIn(allMeshes, filter?.SharedMesh);
            renderer.SharedMaterial = null;
            if (filter != null) filter.SharedMesh = null;
        }
        (materials, meshes) = ([.. allMaterials], [.. allMeshes]);
    }

    private void OnFirstFrame()
    {
        for (int i = 0; i < renderers.Length; i++)
        {
            if (renderers[i] is not { } renderer || renderer == null) continue;
            renderer.SharedMaterial = materials[materialIndexArr[i]];
            if (renderer.GetComponent<MeshFilter>() is { } filter) filter.SharedMesh = meshes[meshIndexArr[i]];
        }
    }

    private static int IndexIn<T>(List<T?> all, T? one) where T : class
    {
        int at = all.FindIndex(other => ReferenceEquals(other, one));
        if (at >= 0) return at;
        all.Add(one);
        return all.Count - 1;
    }
}
