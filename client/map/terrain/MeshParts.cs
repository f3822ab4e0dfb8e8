using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Combines flat, white parts into one mesh.</summary>
internal sealed class MeshParts
{
    private static readonly Vector2[] _tileUv = [new(0, 0), new(1, 0), new(0, 1), new(1, 1)];

    private readonly List<Vector3> _vertices = [];
    private readonly List<Vector2> _uv = [];
    private readonly List<int> _triangles = [];

    /// <param name="triangles">The indices of the part's own corners.</param>
    public void Add(ReadOnlySpan<Vector2> corners, ReadOnlySpan<Vector2> uv, ReadOnlySpan<int> triangles)
    {
        foreach (int index in triangles) _triangles.Add(_vertices.Count + index);
        foreach (var corner in corners) _vertices.Add(new Vector3(corner, 0));
        _uv.AddRange(uv);
    }

    /// <summary>Adds a square of ground that extends from a corner toward -x and +y, like the grid in the world.</summary>
    public void AddTile(float x, float y, float side) =>
        Add([new(x, y), new(x - side, y), new(x, y + side), new(x - side, y + side)], _tileUv, MapBoundComponent.DEFAULT_TRIANGLES);

    public Mesh ToMesh(string name)
    {
        var colors = new Color32[_vertices.Count];
        Array.Fill(colors, Color.White);
        var mesh = new Mesh
        {
            Name = name,
            Vertices = CollectionsMarshal.AsSpan(_vertices),
            Uv = CollectionsMarshal.AsSpan(_uv),
            Colors = colors,
            Triangles = CollectionsMarshal.AsSpan(_triangles),
        };
        mesh.RecalculateNormals();
        mesh.RecalculateBounds();
        return mesh;
    }
}
