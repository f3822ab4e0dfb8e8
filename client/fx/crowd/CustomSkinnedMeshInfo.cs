using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>What a mesh with bones of our own needs to know of them.</summary>
public class CustomSkinnedMeshInfo : DataAsset
{
    /// <summary>One for each bone that moves vertices: from the mesh into the bone.</summary>
    public Matrix4x4[] bindPoses = [];
    public int boneCount;
    public Quaternion rootRotation = Quaternion.Identity;
    public Vector3 rootPosition;
}
