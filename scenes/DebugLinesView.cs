/*
 * Collects the lines announced by DebugLines.Drawn during a frame and rebuilds one mesh from them
 * in OnLateFrame. Each line becomes a quad whose width is measured in screen pixels, so it looks
 * equally thin near and far. The list is emptied after each rebuild, so a line that should stay
 * visible must be drawn again every frame. Camera has to be set before the first frame that has
 * lines.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Makes the lines of <see cref="DebugLines"/> visible, over everything else that a camera draws.</summary>
public sealed class DebugLinesView : Component
{
    private const float PixelsWide = 3;

    private readonly List<(Vector3 From, Vector3 To, Color Color)> _lines = [];
    private readonly Mesh _mesh = new();

    public Camera Camera { get; set; } = null!;

    private void OnCreated()
    {
        var renderer = SceneObject.AddComponent<MeshRenderer>();
        renderer.Mesh = _mesh;
        renderer.SharedMaterial = new Material("Engine/Sprite");
        renderer.SortingOrder = short.MaxValue;
        DebugLines.Drawn += Keep;
    }

    private void OnObjectDestroyed() => DebugLines.Drawn -= Keep;

    private void Keep(Vector3 from, Vector3 to, Color color) => _lines.Add((from, to, color));

    /// <summary>Turns the lines of this frame into narrow quads that face the camera.</summary>
    private void OnLateFrame()
    {
        List<Vector3> corners = [];
        List<Color32> colors = [];
        List<int> triangles = [];
        foreach (var (from, to, color) in _lines)
        {
            // The cross product is zero for a line without length or one straight along the view;
            // it has no side direction, and normalizing it would give NaN corners.
            var aside = Vector3.Cross(to - from, Camera.Transform.Forward);
            if (aside == Vector3.Zero) continue;
            aside = Vector3.Normalize(aside) * PixelsWide / 2;
            int first = corners.Count;
            corners.AddRange([from - aside * Pixel(from), from + aside * Pixel(from), to + aside * Pixel(to), to - aside * Pixel(to)]);
            for (int i = 0; i < 4; i++) colors.Add(color);
            // Two triangles share the diagonal; the second line starts at corner 4 and gets 4, 5,
            // 6 and 4, 6, 7.
            triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        _lines.Clear();
        // Emptied first, so that old indices never point past the end of a shorter vertex array.
        _mesh.Triangles = [];
        _mesh.Vertices = corners.ToArray();
        _mesh.Colors = colors.ToArray();
        _mesh.Triangles = triangles.ToArray();
    }

    /// <summary>Returns the size of a pixel at a place in the world.</summary>
    private float Pixel(Vector3 place) =>
        1 / MathF.Max(0.001f, Vector3.Distance(Camera.WorldToScreen(place), Camera.WorldToScreen(place + Camera.Transform.Right)));
}
