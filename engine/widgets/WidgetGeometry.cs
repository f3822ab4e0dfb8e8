using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>
/// The vertices of a widget, four for each quad. They are kept, so that a widget that was only moved need not create them again.
/// </summary>
public sealed class WidgetGeometry
{
    private Vector3[] _placed = [];

    /// <summary>The vertices relative to the widget, with a texture coordinate and a color for each.</summary>
    public readonly List<Vector3> vertices = [];
    public readonly List<Vector2> uvs = [];
    public readonly List<Color32> Colors = [];

    public bool HasQuads => vertices.Count > 0;

    /// <summary>The vertices relative to the panel.</summary>
    internal ReadOnlySpan<Vector3> Placed => _placed.AsSpan(0, vertices.Count);

    public void Clear()
    {
        vertices.Clear();
        uvs.Clear();
        Colors.Clear();
    }

    /// <summary>Adds a quad with the given left, lower, right and upper edge.</summary>
    public void AddQuad(Vector4 place, Vector4 uv, Color32 color)
    {
        vertices.Add(new(place.X, place.Y, 0));
        vertices.Add(new(place.X, place.W, 0));
        vertices.Add(new(place.Z, place.W, 0));
        vertices.Add(new(place.Z, place.Y, 0));
        uvs.Add(new(uv.X, uv.Y));
        uvs.Add(new(uv.X, uv.W));
        uvs.Add(new(uv.Z, uv.W));
        uvs.Add(new(uv.Z, uv.Y));
        for (int i = 0; i < 4; i++) Colors.Add(color);
    }

    /// <summary>Computes the positions of the vertices relative to the panel.</summary>
    public void ApplyTransform(in Matrix4x4 toPanel)
    {
        int count = vertices.Count;
        if (_placed.Length < count) _placed = new Vector3[Math.Max(count, _placed.Length * 2)];
        var from = CollectionsMarshal.AsSpan(vertices);
        for (int i = 0; i < count; i++) _placed[i] = Vector3.Transform(from[i], toPanel);
    }

    internal void CopyTo(Span<Vector3> places, Span<Vector2> uv, Span<Color32> color)
    {
        Placed.CopyTo(places);
        CollectionsMarshal.AsSpan(uvs).CopyTo(uv);
        CollectionsMarshal.AsSpan(Colors).CopyTo(color);
    }
}
