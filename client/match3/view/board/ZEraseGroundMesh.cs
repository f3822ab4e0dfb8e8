using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// A ground mesh that follows the outline of its cells. Each tile is centered on a corner where cells meet, and its picture depends
/// on which of these cells have ground.
/// </summary>
public class ZEraseGroundMesh : Component
{
    private const int Corners = 4;

    private Mesh? _mesh;
    private IUVAdapter _uvAdapter = null!;
    private int _width, _height, _size;
    private Vector2[] _uvBuffer = [];
    private int[] _uvIndex = [];

    /// <summary>Creates the tiles for a board of this size, without any ground.</summary>
    /// <param name="size">The edge length of a cell.</param>
    public void InitMap(int width, int height, int size, IUVAdapter uvAdapter)
    {
        _width = width + 1;
        _height = height + 1;
        _size = size;
        _uvAdapter = uvAdapter;
        int count = _width * _height;
        _uvBuffer = new Vector2[count * Corners];
        _uvIndex = new int[count];
        CleanMesh();

        if (_mesh == null) _mesh = new Mesh { Name = "ground" };
        _mesh.Clear();
        Span<Vector3> vertices = _mesh.VertexStream.Begin(count * Corners);
        Span<int> triangles = _mesh.TriangleStream(0).Begin(count * 6);
        for (int tile = 0; tile < count; tile++)
        {
            float left = (tile % _width - 0.5f) * size, bottom = (tile / _width - 0.5f) * size;
            int first = tile * Corners;
            vertices[first] = new(left, bottom, 0);
            vertices[first + 1] = new(left + size, bottom, 0);
            vertices[first + 2] = new(left, bottom + size, 0);
            vertices[first + 3] = new(left + size, bottom + size, 0);
            ReadOnlySpan<int> order = [first, first + 2, first + 3, first, first + 3, first + 1];
            order.CopyTo(triangles[(tile * 6)..]);
        }
        _mesh.RecalculateBounds();
        UpdateMesh();
        GetComponent<MeshFilter>()!.SharedMesh = _mesh;
    }

    /// <summary>Sets whether a cell has ground. The change is visible after <see cref="UpdateMesh"/>.</summary>
    public void SetPiece(int x, int y, bool hasPiece)
    {
        if (x < 0 || y < 0 || x >= _width - 1 || y >= _height - 1) return;
        if (hasPiece)
        {
            AddPiece(x, y, 8);
            AddPiece(x + 1, y, 4);
            AddPiece(x, y + 1, 2);
            AddPiece(x + 1, y + 1, 1);
        }
        else
        {
            RemovePiece(x, y, 8);
            RemovePiece(x + 1, y, 4);
            RemovePiece(x, y + 1, 2);
            RemovePiece(x + 1, y + 1, 1);
        }
    }

    public void AddPiece(int x, int y, int value) => UpdateUV(x, y, _uvIndex[x + y * _width] | value);

    public void RemovePiece(int x, int y, int value)
    {
        int mask = _uvIndex[x + y * _width];
        if ((mask & value) != 0) UpdateUV(x, y, mask - value);
    }

    public void UpdateUV(int x, int y, int v)
    {
        int tile = x + y * _width;
        _uvIndex[tile] = v;
        for (int id = 0; id < Corners; id++) _uvBuffer[tile * Corners + id] = _uvAdapter.GetUV(x, y, id, v);
    }

    // The texture coordinates are uploaded only when the next frame is drawn, so this method may be called for every cell.
    public void UpdateMesh()
    {
        if (_mesh != null) _mesh.Uv = _uvBuffer;
    }

    public void CleanMesh()
    {
        for (int y = 0; y < _height; y++)
            for (int x = 0; x < _width; x++)
                UpdateUV(x, y, 0);
    }

    public void SetSorting(string name, int order)
    {
        var renderer = GetComponent<MeshRenderer>()!;
        (renderer.SortingLayerName, renderer.SortingOrder) = (name, order);
    }

    public void SetAlpha(float alpha)
    {
        var material = GetComponent<MeshRenderer>()!.Material;
        material.Color = material.Color with { A = alpha };
    }

    protected void OnObjectDestroyed()
    {
        if (_mesh != null) _mesh.Destroy();
    }
}
