using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// A surface of triangles. All data is copied when it is set, so the caller can reuse its arrays. Only changed data is uploaded
/// again.
/// </summary>
public sealed class Mesh : EngineObject
{
    // Streams beyond the number of submeshes are kept empty: a new stream would start at version 1 and seem unchanged.
    private readonly List<MeshStream<int>> _subMeshes = [new()];
    private Bounds? _bounds;

    public ReadOnlySpan<Vector3> Vertices
    {
        get => VertexStream.Items;
        set
        {
            VertexStream.Set(value);
            _bounds = null;
        }
    }

    public ReadOnlySpan<Vector2> Uv { get => UvStream.Items; set => UvStream.Set(value); }
    public ReadOnlySpan<Vector2> Uv2 { get => Uv2Stream.Items; set => Uv2Stream.Set(value); }
    public ReadOnlySpan<Color32> Colors { get => ColorStream.Items; set => ColorStream.Set(value); }
    public ReadOnlySpan<Vector3> Normals { get => NormalStream.Items; set => NormalStream.Set(value); }
    public ReadOnlySpan<Vector4> Tangents { get => TangentStream.Items; set => TangentStream.Set(value); }

    /// <summary>The triangles of the first submesh: three vertices each, clockwise when seen from the front.</summary>
    public ReadOnlySpan<int> Triangles { get => GetTriangles(0); set => SetTriangles(value, 0); }

    /// <summary>The number of submeshes, which can have materials of their own.</summary>
    public int SubMeshCount
    {
        get;
        set
        {
            int count = Math.Max(1, value);
            while (_subMeshes.Count < count) _subMeshes.Add(new());
            for (int i = count; i < field; i++) _subMeshes[i].Begin(0);
            field = count;
        }
    } = 1;

    /// <summary>The weights of the bones that move each vertex; empty for a rigid mesh.</summary>
    public BoneWeight[] BoneWeights { get; set; } = [];
    /// <summary>For each bone, the matrix from the mesh to the bone in the pose in which the mesh was drawn.</summary>
    public Matrix4x4[] BindPoses { get; set; } = [];

    public int VertexCount => VertexStream.Count;

    /// <summary>The box around all vertices, or a larger one that was set.</summary>
    public Bounds Bounds { get => _bounds ??= Measure(); set => _bounds = value; }

    /// <summary>The device's resources for this mesh, released when the mesh is destroyed.</summary>
    public IDisposable? OnDevice { get; set; }

    /// <summary>
    /// The data as the device uploads it, each kind with a version of its own. Writing into a stream avoids copying an array.
    /// </summary>
    public MeshStream<Vector3> VertexStream { get; } = new();
    public MeshStream<Vector2> UvStream { get; } = new();
    public MeshStream<Vector2> Uv2Stream { get; } = new();
    public MeshStream<Color32> ColorStream { get; } = new();
    public MeshStream<Vector3> NormalStream { get; } = new();
    public MeshStream<Vector4> TangentStream { get; } = new();
    public MeshStream<int> TriangleStream(int subMesh) => _subMeshes[subMesh];

    /// <summary>Changes with every change of the data that is not moved by bones.</summary>
    internal int SurfaceVersion
    {
        get
        {
            int sum = UvStream.Version + Uv2Stream.Version + ColorStream.Version + TangentStream.Version;
            foreach (var triangles in _subMeshes) sum += triangles.Version;
            return sum;
        }
    }

    public ReadOnlySpan<int> GetTriangles(int subMesh) => _subMeshes[subMesh].Items;

    public void SetTriangles(ReadOnlySpan<int> triangles, int subMesh)
    {
        if (subMesh >= SubMeshCount) SubMeshCount = subMesh + 1;
        _subMeshes[subMesh].Set(triangles);
    }

    public void Clear()
    {
        VertexStream.Begin(0);
        UvStream.Begin(0);
        Uv2Stream.Begin(0);
        ColorStream.Begin(0);
        NormalStream.Begin(0);
        TangentStream.Begin(0);
        SubMeshCount = 1;
        _subMeshes[0].Begin(0);
        _bounds = null;
    }

    /// <summary>Measures the bounds again after vertices were written in place.</summary>
    public void RecalculateBounds() => _bounds = null;

    /// <summary>Computes the normals from the triangles around each vertex.</summary>
    public void RecalculateNormals()
    {
        var vertices = Vertices;
        var normals = NormalStream.Begin(vertices.Length);
        normals.Clear();
        for (int part = 0; part < SubMeshCount; part++)
        {
            var triangles = GetTriangles(part);
            for (int i = 0; i + 2 < triangles.Length; i += 3)
            {
                var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
                // In a left-handed space this vector points to the side from which the triangle runs clockwise. Its length is twice
                // the triangle's area, so that large triangles have more weight.
                var normal = Vector3.Cross(vertices[b] - vertices[a], vertices[c] - vertices[a]);
                normals[a] += normal;
                normals[b] += normal;
                normals[c] += normal;
            }
        }
        foreach (ref var normal in normals) normal = normal == Vector3.Zero ? Vector3.UnitZ : Vector3.Normalize(normal);
    }

    /// <summary>Replaces the content by copies of other meshes, each moved by its matrix.</summary>
    /// <param name="merge">Whether all triangles form one submesh; otherwise each mesh becomes one.</param>
    public void Combine(ReadOnlySpan<(Mesh Mesh, Matrix4x4 Place)> parts, bool merge = true)
    {
        int vertexCount = 0;
        bool uv = false, uv2 = false, colors = false, normals = false;
        foreach (var (mesh, _) in parts)
        {
            vertexCount += mesh.VertexCount;
            uv |= mesh.Uv.Length > 0;
            uv2 |= mesh.Uv2.Length > 0;
            colors |= mesh.Colors.Length > 0;
            normals |= mesh.Normals.Length > 0;
        }

        var allVertices = new Vector3[vertexCount];
        var allUv = new Vector2[uv ? vertexCount : 0];
        var allUv2 = new Vector2[uv2 ? vertexCount : 0];
        var allColors = new Color32[colors ? vertexCount : 0];
        var allNormals = new Vector3[normals ? vertexCount : 0];
        Array.Fill(allColors, Color32.White);
        var triangles = new List<int>[merge ? 1 : Math.Max(1, parts.Length)];
        for (int i = 0; i < triangles.Length; i++) triangles[i] = [];

        int first = 0;
        for (int part = 0; part < parts.Length; part++)
        {
            var (mesh, place) = parts[part];
            for (int i = 0; i < mesh.VertexCount; i++) allVertices[first + i] = Vector3.Transform(mesh.Vertices[i], place);
            for (int i = 0; i < mesh.Normals.Length; i++) allNormals[first + i] = Vector3.Normalize(Vector3.TransformNormal(mesh.Normals[i], place));
            mesh.Uv.CopyTo(allUv.AsSpan(Math.Min(first, allUv.Length)));
            mesh.Uv2.CopyTo(allUv2.AsSpan(Math.Min(first, allUv2.Length)));
            mesh.Colors.CopyTo(allColors.AsSpan(Math.Min(first, allColors.Length)));
            for (int sub = 0; sub < mesh.SubMeshCount; sub++)
                foreach (int vertex in mesh.GetTriangles(sub)) triangles[merge ? 0 : part].Add(first + vertex);
            first += mesh.VertexCount;
        }

        Clear();
        Vertices = allVertices;
        Uv = allUv;
        Uv2 = allUv2;
        Colors = allColors;
        Normals = allNormals;
        SubMeshCount = triangles.Length;
        for (int i = 0; i < triangles.Length; i++) SetTriangles(triangles[i].ToArray(), i);
    }

    /// <summary>Returns an independent copy.</summary>
    public Mesh Copy()
    {
        var copy = new Mesh { Name = Name, Vertices = Vertices, Uv = Uv, Uv2 = Uv2, Colors = Colors, Normals = Normals, Tangents = Tangents };
        for (int i = 0; i < SubMeshCount; i++) copy.SetTriangles(GetTriangles(i), i);
        copy.BoneWeights = BoneWeights;
        copy.BindPoses = BindPoses;
        copy._bounds = _bounds;
        return copy;
    }

    private protected override EngineObject CopyAsset() => Copy();

    private Bounds Measure()
    {
        if (VertexCount == 0) return default;
        Vector3 min = Vertices[0], max = min;
        foreach (var vertex in Vertices) (min, max) = (Vector3.Min(min, vertex), Vector3.Max(max, vertex));
        var bounds = new Bounds();
        bounds.SetMinMax(min, max);
        return bounds;
    }

    private protected override void OnDestroying()
    {
        OnDevice?.Dispose();
        OnDevice = null;
    }
}
