using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The bones' data of a mesh for <see cref="CustomSkinnedMeshRenderer"/>.</summary>
public class CustomSkinnedMeshInfo : DataAsset
{
    /// <summary>For each bone that moves vertices, the matrix from the space of the mesh to that of the bone.</summary>
    public Matrix4x4[] bindPoses = [];
    public int boneCount;
    public Quaternion rootRotation = Quaternion.Identity;
    public Vector3 rootPosition;
}
