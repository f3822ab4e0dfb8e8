using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// Neighboring widgets of a panel with the same material and texture, drawn together. A single number is both their render queue
/// and their sorting order, so any other renderer can be placed between two draw calls.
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

    /// <summary>The position in the drawing order.</summary>
    public int renderQueue { get; set; }
    public int mRenderQueue => renderQueue;
    public int mSortingOrder => renderQueue;
    public string sortingLayerName { get; internal set; } = SortingLayers.Name(0);

    /// <summary>Whether the panel's other widgets are visible only where this one was drawn.</summary>
    public bool isMask { get; private set; }

    public int VertexCount => _vertices;

    /// <summary>A renderer for effects that draw the widgets again with another material.</summary>
    public Renderer renderer
    {
        get
        {
            if (_renderer is null)
            {
                // The object is in no scene, since the panel draws the widgets itself.
                var holder = new SceneObject("widgets", true, isTemplate: true, typeof(Transform));
                _renderer = (MeshRenderer)holder.Attach(typeof(MeshRenderer));
                _renderer.Mesh = _mesh;
                PlaceRenderer();
            }
            _renderer.SharedMaterial = material;
            return _renderer;
        }
    }

    /// <summary>Whether the vertices must be collected again.</summary>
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
        material = null;
        mainTexture = null;
        isMask = false;
        IsStale = true;
    }

    internal void Add(Widget widget)
    {
        if (_widgets.Count == 0)
        {
            material = widget.material;
            mainTexture = widget.mainTexture;
            isMask = widget.isMask;
        }
        _widgets.Add(widget);
        widget.Batch = this;
    }

    /// <summary>Collects the vertices of all widgets.</summary>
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

    /// <summary>Copies the changed vertices of one widget, whose number is the same as before.</summary>
    internal void Update(Widget widget, WidgetChange change)
    {
        if (IsStale) return;
        var places = _mesh.VertexStream.Begin(_vertices)[widget.FirstVertex..];
        if (change == WidgetChange.Moved) widget.Quads.Placed.CopyTo(places);
        else widget.Quads.CopyTo(places, _mesh.UvStream.Begin(_vertices)[widget.FirstVertex..], _mesh.ColorStream.Begin(_vertices)[widget.FirstVertex..]);
    }

    /// <summary>Adds the draw call to this frame's picture.</summary>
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

    /// <summary>Draws a mask again to remove it, after everything that it hides.</summary>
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

    /// <summary>The triangles of the given number of quads: the corners 1-2-3 and 3-4-1.</summary>
    private static ReadOnlySpan<int> Quads(int count)
    {
        if (_quads.Length < count * 6)
        {
            _quads = new int[Math.Max(count, 256) * 2 * 6];
            for (int i = 0, vertex = 0; i < _quads.Length; i += 6, vertex += 4)
            {
                _quads[i] = vertex;
                _quads[i + 1] = vertex + 1;
                _quads[i + 2] = vertex + 2;
                _quads[i + 3] = vertex + 2;
                _quads[i + 4] = vertex + 3;
                _quads[i + 5] = vertex;
            }
        }
        return _quads.AsSpan(0, count * 6);
    }
}
