using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Which side of a widget follows the other when the size is set.</summary>
public enum AspectRatioLock { Free, WidthLeads, HeightLeads }

/// <summary>
/// A rectangle of the interface. By itself it draws nothing: it reserves room, defines a collider's size, or sets the opacity of
/// the widgets below it. Derived classes draw in <see cref="OnFill"/>, which is called only after changes.
/// </summary>
public class Widget : AnchoredRect
{
    /// <summary>The least width and height.</summary>
    protected const int LeastSize = 2;

    private int _width = 100, _height = 100, _depth;
    private Color _color = Color.White;
    private WidgetPivot _pivot = WidgetPivot.Center;
    private AspectRatioLock _keepAspectRatio;
    private Vector4 _drawRegion = new(0, 0, 1, 1);
    private Material? _material;
    private Action<Material>? _onRender;
    private Matrix4x4 _toPanel;
    private int _placedAt = -1;

    static Widget() => WidgetLayout.Prepare();

    /// <summary>Raised after the width or height has changed.</summary>
    public event Action? onChange;

    /// <summary>Raised after the widget has created its vertices, with the lists and the index at which the last layer begins.</summary>
    public event Action<Widget, int, List<Vector3>, List<Vector2>, List<Color32>>? Filled;

    /// <summary>Raised before each picture with the material, to set its properties. The widget then has a material of its own.</summary>
    public event Action<Material>? Drawing
    {
        add { _onRender += value; RemoveFromPanel(); }
        remove { _onRender -= value; RemoveFromPanel(); }
    }

    /// <summary>The vertices of the widget.</summary>
    public WidgetGeometry Quads { get; } = new();

    /// <summary>If false, <see cref="Quads"/> keeps the content that other code has written.</summary>
    [NotAuthored] public bool MakesQuads = true;

    /// <summary>Whether the box collider on the object follows the widget's size.</summary>
    public bool ColliderFollowsSize;

    /// <summary>The ratio of width to height when <see cref="keepAspectRatio"/> was set.</summary>
    public float WidthToHeight = 1;

    [Authored] public virtual int width { get => _width; set => SetDimensions(value, _height); }
    [Authored] public virtual int height { get => _height; set => SetDimensions(_width, value); }

    /// <summary>The position in the panel's drawing order. Widgets with a greater depth cover others.</summary>
    [Authored]
    public int depth
    {
        get => _depth;
        set
        {
            if (_depth == value) return;
            _depth = value;
            if (panel is { } owner) owner.SortNeeded();
        }
    }

    [Authored]
    public Color color
    {
        get => _color;
        set
        {
            if (_color.Equals(value)) return;
            bool opacityChanged = _color.A != value.A;
            _color = value;
            IsChanged = true;
            if (opacityChanged && IsInitialized) TellBelow();
        }
    }

    public override float alpha { get => _color.A; set => color = _color.WithAlpha(value); }

    /// <summary>The point of the rectangle that lies at the object's position. Changing it moves the object, not the rectangle.</summary>
    [Authored]
    public WidgetPivot pivot
    {
        get => _pivot;
        set
        {
            if (_pivot == value) return;
            var before = localCorners[0];
            PivotInPlace = value;
            // While authored values are being set, pivot and position already match.
            if (!IsInitialized) return;
            var step = Vector3.Transform((before - localCorners[0]) * Transform.LocalScale, Transform.LocalRotation);
            Transform.LocalPosition += step;
        }
    }

    /// <summary>Like <see cref="pivot"/>, but changing it moves the rectangle, not the object.</summary>
    public WidgetPivot PivotInPlace
    {
        get => _pivot;
        set
        {
            if (_pivot == value) return;
            _pivot = value;
            ShapeVersion++;
            MarkAsChanged();
            if (ColliderFollowsSize) ResizeCollider();
        }
    }

    public Vector2 pivotOffset => _pivot.Offset();

    [Authored]
    public AspectRatioLock keepAspectRatio
    {
        get => _keepAspectRatio;
        set
        {
            if (_keepAspectRatio == value) return;
            _keepAspectRatio = value;
            if (IsInitialized && _height > 0) WidthToHeight = (float)_width / _height;
        }
    }

    /// <summary>The part of the rectangle in which the widget draws: left, bottom, right and top edge, from 0 to 1.</summary>
    [Authored]
    public Vector4 DrawnShare
    {
        get => _drawRegion;
        set
        {
            if (_drawRegion == value) return;
            _drawRegion = value;
            MarkAsChanged();
            if (ColliderFollowsSize) ResizeCollider();
        }
    }

    /// <summary>The nearest panel among the parents, which draws the widget.</summary>
    public Panel? panel { get; private set; }

    /// <summary>The draw call that contains the widget; null while there is nothing to draw.</summary>
    public PanelDrawCall? Batch { get; internal set; }

    /// <summary>The index and number of the widget's vertices in the draw call.</summary>
    internal int FirstVertex, DrawnVertices;

    /// <summary>
    /// Whether the widget draws nothing but gets a draw call of its own, by which other renderers find their position in the
    /// drawing order.
    /// </summary>
    public virtual bool isPlaceHolder => false;

    /// <summary>Whether the panel's other widgets are visible only where this one is.</summary>
    public virtual bool isMask => false;

    public virtual Material? material
    {
        get => _material;
        set
        {
            if (_material == value) return;
            _material = value;
            RemoveFromPanel();
        }
    }

    public virtual Texture? mainTexture
    {
        get => material == null ? null : material.MainTexture;
        set => Log.Error($"a {GetType().Name} takes no texture", this);
    }

    internal bool HasRenderListener => _onRender != null;
    internal void TellRender(Material own) => _onRender?.Invoke(own);

    /// <summary>The least width and height for this kind of widget.</summary>
    public virtual int minWidth => LeastSize;
    public virtual int minHeight => LeastSize;

    /// <summary>The borders that keep their size when the widget is stretched: left, bottom, right, top.</summary>
    public virtual Vector4 border { get => Vector4.Zero; set { } }

    public virtual Vector2 localSize => new(_width, _height);
    public Vector3 MiddleInSelf => (localCorners[0] + localCorners[2]) / 2;
    public Vector3 MiddleInWorld => Transform.TransformPoint(MiddleInSelf);

    public override Vector3[] localCorners
    {
        get
        {
            Vector2 size = localSize, low = -pivotOffset * size, high = low + size;
            Corners[0] = new(low, 0);
            Corners[1] = new(low.X, high.Y, 0);
            Corners[2] = new(high, 0);
            Corners[3] = new(high.X, low.Y, 0);
            return Corners;
        }
    }

    /// <summary>The rectangle in which the widget draws: left, bottom, right and top edge relative to its position.</summary>
    public virtual Vector4 drawingDimensions => RegionOf(_drawRegion);

    /// <summary>Whether the widget and its panel are running, and its opacity is not 0.</summary>
    public bool isVisible => IsRunning && panel is { IsRunning: true } && ShownAlpha > 0.001f;

    public bool HasQuads => Quads.HasQuads;

    /// <summary>Whether the widget must create its vertices again before the next picture.</summary>
    protected bool IsChanged
    {
        get;
        set
        {
            field = value;
            if (value && panel is { } owner) owner.LookAgain();
        }
    } = true;

    public void SetDimensions(int width, int height)
    {
        if (!IsInitialized)
        {
            // Authored values already match, so they are set without adjusting one another.
            (_width, _height) = (Math.Max(LeastSize, width), Math.Max(LeastSize, height));
            return;
        }
        if (_keepAspectRatio == AspectRatioLock.WidthLeads && WidthToHeight > 0) height = Round(width / WidthToHeight);
        if (_keepAspectRatio == AspectRatioLock.HeightLeads) width = Round(height * WidthToHeight);
        TakeDimensions(Math.Max(minWidth, width), Math.Max(minHeight, height));
    }

    public override void SetRect(float x, float y, float width, float height)
    {
        SetDimensions(Round(width), Round(height));
        var place = new Vector2(x, y) + new Vector2(width, height) * pivotOffset;
        var position = Transform.LocalPosition;
        var moved = new Vector3(MathF.Round(place.X), MathF.Round(place.Y), position.Z);
        if (!moved.Near(position)) Transform.LocalPosition = moved;
    }

    /// <summary>Makes the widget create its vertices again before the next picture.</summary>
    public virtual void MarkAsChanged() => IsChanged = true;

    /// <summary>Removes the widget from its panel's draw calls. It is sorted in again before the next picture.</summary>
    public void RemoveFromPanel()
    {
        MarkAsChanged();
        if (panel is { } owner) owner.RebuildNeeded();
    }

    /// <summary>Finds the panel that draws the widget, or creates one at the top of the object tree.</summary>
    public Panel CreatePanel()
    {
        if (panel != null) return panel;
        var found = Transform.GetComponentInParent<Panel>(includeInactive: true);
        if (found == null)
        {
            var top = root is { } interfaceRoot ? interfaceRoot.Transform : Transform.Root;
            found = top.AddComponent<Panel>();
        }
        panel = found;
        found.Add(this);
        CountMoves(found);
        return found;
    }

    /// <summary>Makes the panel notice when the widget, or an object between the two, is moved.</summary>
    private void CountMoves(Panel by)
    {
        for (var at = Transform; !ReferenceEquals(at, by.Transform) && at is not null; at = at.Parent) at.CountedBy = by.Count;
        by.LookAgain();
    }

    /// <summary>Finds the widget's panel again. This happens automatically when an object is moved in the tree.</summary>
    public void ParentHasChanged()
    {
        if (!IsRunning) return;
        var found = Transform.GetComponentInParent<Panel>(includeInactive: true);
        if (found != null && found == panel)
        {
            CountMoves(found);
            return;
        }
        LeavePanel();
        JoinPanel();
    }

    /// <summary>
    /// A copied template without a parent is not given a panel yet, since it would create one and keep that panel's depth.
    /// </summary>
    private void JoinPanel()
    {
        if (root != null || Transform.GetComponentInParent<Panel>(includeInactive: true) != null) CreatePanel();
    }

    /// <summary>Adjusts the box collider on the object to the widget's size.</summary>
    public void ResizeCollider()
    {
        if (GetComponent<BoxCollider>() is { } box) Fit(box);
    }

    /// <summary>Adjusts any box collider on the object to the widget's size.</summary>
    internal void Fit(BoxCollider box)
    {
        var region = RegionOf(_drawRegion);
        box.Center = new((region.X + region.Z) / 2, (region.Y + region.W) / 2, box.Center.Z);
        box.Size = new(region.Z - region.X, region.W - region.Y, box.Size.Z);
    }

    /// <summary>Adjusts size and position so that the widget is drawn sharply.</summary>
    public virtual void MakePixelPerfect()
    {
        var position = Transform.LocalPosition;
        Transform.LocalPosition = new(MathF.Round(position.X), MathF.Round(position.Y), MathF.Round(position.Z));
        var scale = Transform.LocalScale;
        Transform.LocalScale = new(MathF.Sign(scale.X), MathF.Sign(scale.Y), 1);
    }

    /// <summary>Converts the size of an old template, which was stored as a scale, to width and height.</summary>
    public virtual void UpgradeFrom265()
    {
        var scale = Vector3.Abs(Transform.LocalScale);
        SetDimensions(Round(scale.X), Round(scale.Y));
        Transform.LocalScale = Vector3.One;
    }

    /// <summary>Creates the vertices: four for each quad, of which the triangles 1-2-3 and 3-4-1 are made.</summary>
    protected virtual void OnFill(List<Vector3> vertices, List<Vector2> uvs, List<Color32> colors)
    {
    }

    protected void RaisePostFill(int firstVertex, List<Vector3> vertices, List<Vector2> uvs, List<Color32> colors) =>
        Filled?.Invoke(this, firstVertex, vertices, uvs, colors);

    protected override void OnAnchor()
    {
        var position = Transform.LocalPosition;
        Vector2 size = localSize, low = position.XY() - pivotOffset * size, high = low + size;
        var (left, bottom, right, top) = AnchoredEdges(low.X, low.Y, high.X, high.Y);
        float newWidth = MathF.Max(minWidth, right - left), newHeight = MathF.Max(minHeight, top - bottom);
        // A side that follows the other one grows from the pivot.
        if (_keepAspectRatio == AspectRatioLock.HeightLeads)
        {
            newWidth = newHeight * WidthToHeight;
            if (LeftEdge.target == null && RightEdge.target == null) left = position.X - pivotOffset.X * newWidth;
        }
        else if (_keepAspectRatio == AspectRatioLock.WidthLeads)
        {
            newHeight = newWidth / WidthToHeight;
            if (BottomEdge.target == null && TopEdge.target == null) bottom = position.Y - pivotOffset.Y * newHeight;
        }
        SetRect(left, bottom, newWidth, newHeight);
    }

    /// <summary>Called when the width or height has changed, after the collider was adjusted.</summary>
    protected void DimensionsChanged()
    {
        ShapeVersion++;
        MarkAsChanged();
        if (ColliderFollowsSize) ResizeCollider();
        onChange?.Invoke();
    }

    /// <summary>Sets the size without regard to the aspect ratio, for widgets that compute it themselves.</summary>
    protected void TakeDimensions(int width, int height)
    {
        if (width == _width && height == _height) return;
        (_width, _height) = (width, height);
        DimensionsChanged();
    }

    private Vector4 RegionOf(Vector4 part)
    {
        Vector2 size = localSize, low = -pivotOffset * size;
        return new(low.X + size.X * part.X, low.Y + size.Y * part.Y, low.X + size.X * part.Z, low.Y + size.Y * part.W);
    }

    private protected override void OnActivating()
    {
        base.OnActivating();
        MarkAsChanged();
        JoinPanel();
        if (ColliderFollowsSize) ResizeCollider();
    }

    private protected override void OnDeactivating()
    {
        base.OnDeactivating();
        LeavePanel();
    }

    internal override void OnParentChanged()
    {
        base.OnParentChanged();
        _placedAt = -1;
        ParentHasChanged();
    }

    private protected override void OnAboveChanged()
    {
        base.OnAboveChanged();
        IsChanged = true;
        ParentHasChanged();
    }

    private void LeavePanel()
    {
        if (panel is { } left) left.Remove(this);
        panel = null;
        Batch = null;
    }

    /// <summary>Creates the vertices again if necessary, and updates their position in the panel.</summary>
    internal WidgetChange Refresh(Transform inPanel)
    {
        bool filled = IsChanged;
        if (filled)
        {
            IsChanged = false;
            if (MakesQuads)
            {
                Quads.Clear();
                if (ShownAlpha > 0.001f) OnFill(Quads.vertices, Quads.uvs, Quads.Colors);
            }
        }
        int path = 0;
        for (var at = Transform; !ReferenceEquals(at, inPanel) && at is not null; at = at.Parent) path += at.OwnVersion;
        if (!filled && path == _placedAt) return WidgetChange.None;
        _placedAt = path;
        var toPanel = Aligned(Transform.RelativeTo(inPanel));
        if (!filled && toPanel == _toPanel) return WidgetChange.None;
        _toPanel = toPanel;
        Quads.ApplyTransform(toPanel);
        return filled ? WidgetChange.Drawn : WidgetChange.Moved;
    }

    /// <summary>The widget's matrix within the panel, for drawing.</summary>
    private protected virtual Matrix4x4 Aligned(Matrix4x4 toPanel) => toPanel;

    private protected static int Round(float value) => (int)MathF.Floor(value + 0.5f);
}

/// <summary>The changes of a widget since the last picture.</summary>
internal enum WidgetChange { None, Moved, Drawn }
