using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>What all frames of a baked movement have in common.</summary>
public class BakedAnimationModel : DataAsset
{
    public Vector2[] uv = [];
    public int[] triangles = [];
    public SubMeshTriangle[] subMeshTriangles = [];
}

[Authored]
public class SubMeshTriangle
{
    public int[] triangles = [];
}
