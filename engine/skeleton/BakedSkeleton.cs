using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The range of texture rows that contains a clip, from the center of the first row to that of the last.</summary>
public readonly record struct BakedSkeletonClip(string Name, float Length, float From, float To);

/// <summary>
/// A figure with all its clips, stored as a mesh and a texture so that the graphics card can animate crowds. Each row of the
/// texture is a frame, and each pixel is the position of a vertex within <see cref="Range"/> (x in r and g, y in b and a). The
/// mesh's second texture coordinate finds the pixel. The shader is "Skeleton/Crowd".
/// </summary>
public sealed class BakedSkeleton
{
    private const int RowsPerSecond = 30, Fine = 65535;

    public Mesh Mesh { get; }
    public Texture2D Places { get; }

    /// <summary>The lower left corner of all vertex positions, and their width and height.</summary>
    public Vector4 Range { get; }
    public IReadOnlyList<BakedSkeletonClip> Clips { get; }
    public Material Material { get; }

    public BakedSkeleton(SkeletonData data)
    {
        var pose = new SkeletonPose(data);
        int room = data.Parts.Count * 4, vertices = 0;
        var (places, uvs, colors) = (new Vector3[room], new Vector2[room], new Color32[room]);
        var rows = new List<Vector3[]>();
        var clips = new List<(SkeletonClip Clip, int First, int Count)>();
        foreach (var clip in data.Clips)
        {
            int count = Math.Max(2, (int)MathF.Ceiling(clip.Length * RowsPerSecond) + 1);
            clips.Add((clip, rows.Count, count));
            for (int i = 0; i < count; i++)
            {
                pose.Reset();
                pose.Take(clip, clip.Length * i / (count - 1));
                pose.Place();
                vertices = pose.Write(places, uvs, colors);
                rows.Add(places[..vertices]);
            }
        }
        Range = Around(rows);
        Clips = clips.ConvertAll(clip => new BakedSkeletonClip(clip.Clip.Name, clip.Clip.Length,
            (clip.First + 0.5f) / rows.Count, (clip.First + clip.Count - 0.5f) / rows.Count));
        Places = Write(rows, vertices);
        Mesh = MeshOf(uvs.AsSpan(0, vertices), rows);
        Material = new Material("Skeleton/Crowd") { Name = data.Name, MainTexture = data.Material?.MainTexture };
        Material.SetTexture("_Places", Places);
        Material.SetVector("_Range", Range);
    }

    private static Vector4 Around(List<Vector3[]> rows)
    {
        Vector2 from = new(float.MaxValue), to = new(float.MinValue);
        foreach (var row in rows)
            foreach (var place in row) (from, to) = (Vector2.Min(from, place.XY()), Vector2.Max(to, place.XY()));
        return new(from, Math.Max(to.X - from.X, 1e-6f), Math.Max(to.Y - from.Y, 1e-6f));
    }

    private Texture2D Write(List<Vector3[]> rows, int width)
    {
        var texture = new Texture2D(Math.Max(1, width), Math.Max(1, rows.Count)) { Name = "places", Filter = TextureFilter.Point };
        var pixels = texture.Pixels;
        int at = 0;
        foreach (var row in rows)
            foreach (var place in row)
            {
                int x = (int)MathF.Round((place.X - Range.X) / Range.Z * Fine), y = (int)MathF.Round((place.Y - Range.Y) / Range.W * Fine);
                pixels[at] = (byte)(x >> 8);
                pixels[at + 1] = (byte)x;
                pixels[at + 2] = (byte)(y >> 8);
                pixels[at + 3] = (byte)y;
                at += 4;
            }
        texture.Apply();
        return texture;
    }

    private static Mesh MeshOf(ReadOnlySpan<Vector2> uvs, List<Vector3[]> rows)
    {
        var columns = new Vector2[uvs.Length];
        var triangles = new List<int>();
        for (int i = 0; i < uvs.Length; i++)
        {
            columns[i] = new((i + 0.5f) / uvs.Length, 0);
            if (i % 4 == 0) triangles.AddRange([i, i + 1, i + 2, i + 2, i + 3, i]);
        }
        return new Mesh { Name = "figure", Vertices = rows.Count == 0 ? [] : rows[0], Uv = uvs, Uv2 = columns, Triangles = triangles.ToArray() };
    }
}
