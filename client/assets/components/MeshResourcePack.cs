using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A mesh with its material.</summary>
public class MeshResourcePack : DataAsset
{
    public Material? mat;
    public Mesh? mesh;
}

/// <summary>Several meshes. Items with the same index in each list belong together.</summary>
public class MeshResourceSetPack : DataAsset
{
    public Mesh?[] meshes = [];
    public Material?[] materials = [];
    public float[] terrainHeight = [];
    public Shader?[] shaders = [];
    public string[] attachNames = [];
}
