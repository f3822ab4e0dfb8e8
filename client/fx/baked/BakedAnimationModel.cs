using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The texture coordinates and triangles that all frames of a baked animation share.</summary>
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
