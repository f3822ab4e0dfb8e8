/*
 * Builds a rectangle mesh in the XY plane and fills in the arrays the caller leaves out, with
 * defaults that share one corner order.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

public static partial class CommonUtil
{
    /// <summary>
    /// One entry for each default corner, in the order lower right, upper right, upper left, lower
    /// left.
    /// </summary>
    public static Vector2[] DEFAULT_UVS = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
    public static int[] DEFAULT_TRIANGLES = [0, 1, 2, 0, 2, 3];

    // Texture coordinates for the same area seen from behind.
    public static Vector2[] DEFAULT_INVERT_UVS = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
    /// <summary>
    /// Runs around the corners the opposite way to DEFAULT_TRIANGLES, which turns the faces to the
    /// other side.
    /// </summary>
    public static int[] DEFAULT_INVERT_TRIANGLES = [0, 3, 2, 0, 2, 1];

    /// <summary>Creates a flat, upright rectangle around the origin. The arrays are optional.</summary>
    public static Mesh CreateXYPlaneMesh(float halfWidth, float halfHeight, Vector3[]? vertices = null, Vector2[]? uvs = null,
        int[]? triangles = null, bool calculateNormals = false)
    {
        var mesh = new Mesh
        {
            Name = "ScriptedMesh",
            Vertices = vertices ??
            [
                new Vector3(halfWidth, -halfHeight, 0), new Vector3(halfWidth, halfHeight, 0),
                new Vector3(-halfWidth, halfHeight, 0), new Vector3(-halfWidth, -halfHeight, 0),
            ],
            Uv = uvs ?? DEFAULT_UVS,
            Triangles = triangles ?? DEFAULT_TRIANGLES,
        };
        // Normals are derived from the corners and triangles, so both must be set before this.
        if (calculateNormals) mesh.RecalculateNormals();
        return mesh;
    }
}
