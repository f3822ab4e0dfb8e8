using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// Neighboring widgets of a panel that share material and texture, drawn in one go. Its place in the order of all that
/// is drawn is one number for both render queue and sorting order, so any renderer can stand between two of them.
/// </summary>
public sealed class PanelDrawCall
{
    private static int[] _quads = [];

    private readonly Mesh _mesh = new() { Name = "widgets" };
    private readonly List<Widget> _widgets = [];
    private Material? _ownMaterial;
    private MeshRenderer? _renderer;
    private int _vertices, _trianglesFor;

    internal PanelDrawCall(Panel panel) => this.panel = panel;

    public Panel panel { get; }
    public IReadOnlyList<Widget> widgets => _widgets;

    public Material? material { get; private set; }
    public Texture? mainTexture { get; private set; }

    /// <summary>Its place in the order of all that is drawn.</summary>
    public int renderQueue { get; set; }
    public int mRenderQueue => renderQueue;
    public int mSortingOrder => renderQueue;
    public string sortingLayerName { get; internal set; } = SortingLayers.Name(0);

    /// <summary>What else the panel draws is seen only where this was drawn.</summary>
    public bool isMask { get; private set; }

    public int VertexCount => _vertices;

    /// <summary>For effects that draw these widgets once more, with a material of their own.</summary>
    public Renderer renderer
    {
        get
        {
            if (_renderer is null)
            {
                // It stands in no scene: the panel draws the widgets itself.
                var holder = new SceneObject("widgets", true, isTemplate: true, typeof(Transform));
                _renderer = (MeshRenderer)holder.Attach(typeof(MeshRenderer));
                _renderer.Mesh = _mesh;
                PlaceRenderer();
            }
            _renderer.SharedMaterial = material;
            return _renderer;
        }
    }

    /// <summary>Its vertices have to be put together anew.</summary>
    internal bool IsStale { get; set; } = true;

    internal bool Takes(Widget widget) =>
        _widgets.Count == 0
        || !widget.isPlaceHolder && !widget.isMask && !widget.HasRenderListener
        && !_widgets[0].isPlaceHolder && !isMask && !_widgets[0].HasRenderListener
        && Holds(widget);

    internal bool Holds(Widget widget) => ReferenceEquals(widget.material, material) && ReferenceEquals(widget.mainTexture, mainTexture);

    internal void Clear()
    {
        foreach (var widget in _widgets)
            if (ReferenceEquals(widget.Batch, this)) widget.Batch = null;
        _widgets.Clear();
        (material, mainTexture, isMask, IsStale) = (null, null, false, true);
    }

    internal void Add(Widget widget)
    {
        if (_widgets.Count == 0) (material, mainTexture, isMask) = (widget.material, widget.mainTexture, widget.isMask);
        _widgets.Add(widget);
        widget.Batch = this;
    }

    /// <summary>Puts the vertices of all its widgets together.</summary>
    internal void Build()
    {
        IsStale = false;
        _vertices = 0;
        foreach (var widget in _widgets)
        {
            widget.FirstVertex = _vertices;
            widget.DrawnVertices = widget.Quads.vertices.Count;
            _vertices += widget.DrawnVertices;
        }
        var places = _mesh.VertexStream.Begin(_vertices);
        var uvs = _mesh.UvStream.Begin(_vertices);
        var colors = _mesh.ColorStream.Begin(_vertices);
        foreach (var widget in _widgets) widget.Quads.CopyTo(places[widget.FirstVertex..], uvs[widget.FirstVertex..], colors[widget.FirstVertex..]);

        if (_trianglesFor == _vertices) return;
        _trianglesFor = _vertices;
        _mesh.SetTriangles(Quads(_vertices / 4), 0);
    }

    /// <summary>Takes over one widget that has as many vertices as before.</summary>
    internal void Update(Widget widget, WidgetChange change)
    {
        if (IsStale) return;
        var places = _mesh.VertexStream.Begin(_vertices)[widget.FirstVertex..];
        if (change == WidgetChange.Moved) widget.Quads.Placed.CopyTo(places);
        else widget.Quads.CopyTo(places, _mesh.UvStream.Begin(_vertices)[widget.FirstVertex..], _mesh.ColorStream.Begin(_vertices)[widget.FirstVertex..]);
    }

    /// <summary>Hands it to the painter, for this frame.</summary>
    internal void Draw(MaterialPropertyBlock clip, bool masked, in Matrix4x4 place)
    {
        if (_vertices == 0 || material == null) return;
        if (_renderer is not null) PlaceRenderer();
        var drawnWith = material!;
        if (_widgets[0].HasRenderListener)
        {
            if (_ownMaterial == null) _ownMaterial = new Material(drawnWith);
            drawnWith = _ownMaterial;
            _widgets[0].TellRender(drawnWith);
        }
        Add(drawnWith, clip, masked && !isMask ? MaskInteraction.VisibleInside : MaskInteraction.None, place, renderQueue);
    }

    /// <summary>Draws a mask once more to take it away, after all that it hides something of.</summary>
    internal void Unmask(MaterialPropertyBlock clip, in Matrix4x4 place, int queue)
    {
        if (_vertices > 0 && material != null) Add(WidgetMaterials.Eraser(material), clip, MaskInteraction.None, place, queue);
    }

    private void Add(Material drawnWith, MaterialPropertyBlock clip, MaskInteraction mask, in Matrix4x4 place, int queue) => Painter.Add(
        new DrawCall { Mesh = _mesh, Look = new DrawLook { Material = drawnWith, Texture = mainTexture, Block = clip, Mask = mask }, ObjectToWorld = place },
        panel.SceneObject.Layer, SortingLayers.Order(sortingLayerName), queue);

    internal void Free()
    {
        Clear();
        if (_renderer is not null) _renderer.SceneObject.DestroyNow();
        _mesh.DestroyNow();
        if (_ownMaterial != null) _ownMaterial.DestroyNow();
    }

    private void PlaceRenderer()
    {
        var (own, of) = (_renderer!.Transform, panel.Transform);
        own.SetPositionAndRotation(of.Position, of.Rotation);
        own.LocalScale = of.LossyScale;
    }

    /// <summary>The triangles of so many rectangles: 1-2-3 and 3-4-1.</summary>
    private static ReadOnlySpan<int> Quads(int count)
    {
        if (_quads.Length < count * 6)
        {
            _quads = new int[Math.Max(count, 256) * 2 * 6];
            for (int i = 0, vertex = 0; i < _quads.Length; i += 6, vertex += 4)
                (_quads[i], _quads[i + 1], _quads[i + 2], _quads[i + 3], _quads[i + 4], _quads[i + 5]) =
                    (vertex, vertex + 1, vertex + 2, vertex + 2, vertex + 3, vertex);
        }
        return _quads.AsSpan(0, count * 6);
    }
}
