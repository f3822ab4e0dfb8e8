using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using static Cinderhold.MapPlaceConfig;

namespace Cinderhold;

/// <summary>Creates the meshes of the ground and of the dark area outside the player's block.</summary>
public static class MapMaskUtil
{
    // The number of blocks: 3 x 3 and a ring around them.
    private const int Blocks = (MAP_BLOCK_WIDTH + 2) * (MAP_BLOCK_HEIGHT + 2);

    /// <summary>The corners of the block that the last mask has left open.</summary>
    public static readonly List<Vector3> s_mapCornerList = [];

    /// <summary>Creates a mesh with a rectangle for each block except the player's.</summary>
    public static Mesh CreateMapMaskMesh()
    {
        s_mapCornerList.Clear();
        var (vertices, uv, triangles) = (new Vector3[Blocks * 4], new Vector2[Blocks * 4], new int[Blocks * 6]);
        Vector2[] quadUv = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        Vector3 origin = MapUtils.GlobalGridPosToWorldPos(0, 0), across = new(-mapBlockGridWidth, 0, 0), up = new(0, mapBlockGridHeight, 0);
        int quads = 0;
        for (int column = -1; column <= MAP_BLOCK_WIDTH; column++)
            for (int row = -1; row <= MAP_BLOCK_HEIGHT; row++)
            {
                var corner = origin + across * column + up * row;
                Vector3[] corners = [corner, corner + up, corner + up + across, corner + across];
                bool inWorld = column is >= 0 and < MAP_BLOCK_WIDTH && row is >= 0 and < MAP_BLOCK_HEIGHT;
                if (inWorld && column + MAP_BLOCK_WIDTH * row == ClientConfig.mapBlockIndex)
                {
                    s_mapCornerList.AddRange(corners);
                    continue;
                }
                int first = quads * 4;
                corners.CopyTo(vertices, first);
                quadUv.CopyTo(uv, first);
                new[] { first, first + 1, first + 2, first, first + 2, first + 3 }.CopyTo(triangles, quads++ * 6);
            }
        var mesh = new Mesh { Vertices = vertices, Uv = uv, Triangles = triangles };
        mesh.RecalculateBounds();
        return mesh;
    }

    /// <summary>Creates a flat mesh of width x height squares.</summary>
    public static Mesh CreateTerrianMesh(float gridWidth, int width, int height)
    {
        var parts = new MeshParts();
        for (int row = 0; row < height; row++)
            for (int column = 0; column < width; column++) parts.AddTile(gridWidth * column, gridWidth * row, gridWidth);
        return parts.ToMesh("terrain");
    }
}
