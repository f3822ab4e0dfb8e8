namespace Cinderhold;

/// <summary>The meshes of the fog pack, in its order. A border's two letters say where it lies in x and y: down, neither, up.</summary>
public enum FogMeshType
{
    MainMesh,
    BorderMeshDD, BorderMeshND, BorderMeshUD, BorderMeshDN, BorderMeshNN, BorderMeshUN, BorderMeshDU, BorderMeshNU, BorderMeshUU,
    BorderFourEdged, BorderOutCity,
    Preserve1, Preserve2, Preserve3, Preserve4, Preserve5, Preserve6, Preserve7,
}
