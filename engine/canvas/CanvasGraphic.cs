using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Base of all visible canvas elements. An object has one at most.</summary>
public abstract class CanvasGraphic : Component
{
    private static readonly List<Vector3> _vertices = [];
    private static readonly List<Vector2> _uvs = [];

    private QuadVertex[] _corners = [];
    private int _count, _version;
    private bool _isStale = true;

    [Authored] public Color Color { get; set => Change(ref field, value); } = Color.White;

    /// <summary>The material; null is the default one for this kind of element.</summary>
    [Authored] public Material? Material { get; set; }

    /// <summary>Whether the element receives touches, or lets them pass through.</summary>
    [Authored] public bool RaycastTarget { get; set; } = true;

    public RectTransform Rectangle => (RectTransform)Transform;

    private protected abstract Texture? Texture { get; }
    private protected abstract Material DefaultMaterial { get; }

    /// <summary>Adds the element's quads, four corners each, relative to the element's position.</summary>
    private protected abstract void Fill(List<Vector3> vertices, List<Vector2> uvs);

    /// <summary>Whether a point of the screen lies on the element.</summary>
    public bool Contains(Vector2 screen, Camera? camera) => Rectangle.PointAt(screen, camera) is { } point && Rectangle.Rect.Contains(point);

    internal virtual void Draw(DrawList list, MaskInteraction mask, Material? instead = null)
    {
        if (_isStale || _version != Transform.Version) Refill();
        var look = new DrawLook { Material = instead ?? (Material == null ? DefaultMaterial : Material), Texture = Texture, Mask = mask };
        list.AddQuads(look, _corners.AsSpan(0, _count));
    }

    private protected void MarkStale() => _isStale = true;

    private protected void Change<T>(ref T field, T value)
    {
        field = value;
        _isStale = true;
    }

    private protected override void OnCreating() => RectTransform.Ensure(SceneObject);

    private void Refill()
    {
        (_isStale, _version) = (false, Transform.Version);
        _vertices.Clear();
        _uvs.Clear();
        Fill(_vertices, _uvs);
        _count = _vertices.Count;
        if (_corners.Length < _count) _corners = new QuadVertex[_count];
        Color32 color = Color;
        ref readonly var place = ref Transform.LocalToWorld;
        for (int i = 0; i < _count; i++) _corners[i] = new QuadVertex(Vector3.Transform(_vertices[i], place), _uvs[i], color);
    }
}
