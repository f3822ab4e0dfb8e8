using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Loads meshes and materials in its first frame, and sets each pair on a group of renderers.</summary>
public class MeshResourcePackLoader : Component
{
    [Authored]
    public struct PackGroup
    {
        public List<MeshRenderer>? renderers;
        public string resPackPath;
    }

    public PackGroup[]? packGroups;
    private int _currentIndex;

    public void LoadNextResource()
    {
        for (; packGroups != null && _currentIndex < packGroups.Length; _currentIndex++)
        {
            if (ResourceFacade.instance.LoadObject(packGroups[_currentIndex].resPackPath, ResourceType.Other, "", false) is not MeshResourcePack pack) continue;
            AddLoadedMeshResPack(pack);
            return;
        }
        Enabled = false;
    }

    public void AddLoadedMeshResPack(MeshResourcePack? pack)
    {
        if (pack != null && packGroups?[_currentIndex].renderers is { } renderers)
            foreach (var renderer in renderers)
            {
                renderer.SharedMaterial = pack!.mat;
                if (renderer.GetComponent<MeshFilter>() is { } filter) filter.SharedMesh = pack.mesh;
            }
        _currentIndex++;
        LoadNextResource();
    }

    private void OnFirstFrame()
    {
        Log.Error("vbt no need MeshResourcePackLoader" + SceneObject);
        LoadNextResource();
    }

    private void OnFrame() => LoadNextResource();
}
