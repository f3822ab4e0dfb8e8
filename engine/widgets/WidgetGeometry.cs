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
        AddCorners(vertices, uvs, place, uv);
        AddFour(Colors, color, color, color, color);
    }

    /// <summary>Appends the corners of a rectangle, and those of its picture, in the order in which widgets draw.</summary>
    internal static void AddCorners(List<Vector3> vertices, List<Vector2> uvs, Vector4 place, Vector4 uv)
    {
        AddFour(vertices, new(place.X, place.Y, 0), new(place.X, place.W, 0), new(place.Z, place.W, 0), new(place.Z, place.Y, 0));
        AddFour(uvs, new(uv.X, uv.Y), new(uv.X, uv.W), new(uv.Z, uv.W), new(uv.Z, uv.Y));
    }

    // Labels that count draw hundreds of glyphs anew in every frame, and most of that time went into adding items one by one.
    internal static void AddFour<T>(List<T> list, T first, T second, T third, T fourth)
    {
        int count = list.Count;
        CollectionsMarshal.SetCount(list, count + 4);
        var added = CollectionsMarshal.AsSpan(list).Slice(count, 4);
        added[0] = first;
        added[1] = second;
        added[2] = third;
        added[3] = fourth;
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
