using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Holds each material and mesh of a template once, and gives them out when it appears.</summary>
public class MeshRendererResourceCollector : Component
{
    public MeshRenderer?[] renderers = [];

    /// <summary>One for each renderer.</summary>
    public int[] materialIndexArr = [], meshIndexArr = [];
    public Material?[] materials = [];
    public Mesh?[] meshes = [];

    /// <summary>Takes them from all renderers of the template: while it is made.</summary>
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
