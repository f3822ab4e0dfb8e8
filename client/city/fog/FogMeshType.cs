namespace Cinderhold;

/// <summary>
/// The meshes of the fog pack, in the order of the pack. The two letters of a border are its positions in x and y: down, neither or
/// up.
/// </summary>
public enum FogMeshType
{
    MainMesh,
    BorderMeshDD, BorderMeshND, BorderMeshUD, BorderMeshDN, BorderMeshNN, BorderMeshUN, BorderMeshDU, BorderMeshNU, BorderMeshUU,
    BorderFourEdged, BorderOutCity,
    Preserve1, Preserve2, Preserve3, Preserve4, Preserve5, Preserve6, Preserve7,
}
