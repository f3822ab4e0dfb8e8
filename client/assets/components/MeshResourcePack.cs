using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A mesh and what it is drawn with.</summary>
public class MeshResourcePack : DataAsset
{
    public Material? mat;
    public Mesh? mesh;
}

/// <summary>Several meshes; the same place in each list belongs together.</summary>
public class MeshResourceSetPack : DataAsset
{
    public Mesh?[] meshes = [];
    public Material?[] materials = [];
    public float[] terrainHeight = [];
    public Shader?[] shaders = [];
    public string[] attachNames = [];
}
