using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Which side of a widget follows the other when its size is set.</summary>
public enum AspectRatioLock { Free, WidthLeads, HeightLeads }

/// <summary>
/// A rectangle of an interface. By itself it draws nothing: it takes up room, holds a collider, or carries the opacity of
/// what hangs below it. Heirs draw in <see cref="OnFill"/>, and only when something about them changed.
/// </summary>
public class Widget : AnchoredRect
{
    /// <summary>No side is ever shorter.</summary>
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

    /// <summary>Told after width or height changed.</summary>
    public event Action? onChange;

    /// <summary>Told after it drew itself: the lists and where its last layer of vertices begins in them.</summary>
    public event Action<Widget, int, List<Vector3>, List<Vector2>, List<Color32>>? Filled;

    /// <summary>Given the material before each picture, to set its properties. The widget then has one of its own.</summary>
    public event Action<Material>? Drawing
    {
        add { _onRender += value; RemoveFromPanel(); }
        remove { _onRender -= value; RemoveFromPanel(); }
    }

    /// <summary>What was drawn last.</summary>
    public WidgetGeometry Quads { get; } = new();

    /// <summary>Off: <see cref="Quads"/> stays as it was filled by hand.</summary>
    [NotAuthored] public bool MakesQuads = true;

    /// <summary>Whether the box collider on its object follows its size.</summary>
    public bool ColliderFollowsSize;

    /// <summary>Width through height, as they were when <see cref="keepAspectRatio"/> was set.</summary>
    public float WidthToHeight = 1;

    [Authored] public virtual int width { get => _width; set => SetDimensions(value, _height); }
    [Authored] public virtual int height { get => _height; set => SetDimensions(_width, value); }

    /// <summary>Its place in the order within its panel: higher ones cover lower ones.</summary>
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

    /// <summary>Another point of the rectangle becomes the one on the object's place. The rectangle stays where it is.</summary>
    [Authored]
    public WidgetPivot pivot
    {
        get => _pivot;
        set
        {
            if (_pivot == value) return;
            var before = localCorners[0];
            PivotInPlace = value;
            // While a template's values are set, pivot and place belong together already.
            if (!IsInitialized) return;
            var step = Vector3.Transform((before - localCorners[0]) * Transform.LocalScale, Transform.LocalRotation);
            Transform.LocalPosition += step;
        }
    }

    /// <summary>The same without moving the object, so that the rectangle moves.</summary>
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

    /// <summary>The part that is drawn in: left, bottom, right and top edge, 0 to 1.</summary>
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

    /// <summary>The nearest panel above, which draws it.</summary>
    public Panel? panel { get; private set; }

    /// <summary>What it is drawn with, among its neighbors; none while there is nothing to draw.</summary>
    public PanelDrawCall? Batch { get; internal set; }

    /// <summary>Where its vertices begin in the draw call, and how many they are.</summary>
    internal int FirstVertex, DrawnVertices;

    /// <summary>Not drawn, it still gets a draw call of its own: other renderers find their place in the order by it.</summary>
    public virtual bool isPlaceHolder => false;

    /// <summary>What else its panel draws is seen only where this one is.</summary>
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

    /// <summary>The least width and height that it can have.</summary>
    public virtual int minWidth => LeastSize;
    public virtual int minHeight => LeastSize;

    /// <summary>The edges that keep their size when it is stretched: left, bottom, right, top.</summary>
    public virtual Vector4 border { get => Vector4.Zero; set { } }

    public virtual Vector2 localSize => new(_width, _height);
    public Vector3 MiddleInSelf => (localCorners[0] + localCorners[2]) / 2;
    public Vector3 MiddleInWorld => Transform.TransformPoint(MiddleInSelf);

    public override Vector3[] localCorners
    {
        get
        {
            Vector2 size = localSize, low = -pivotOffset * size, high = low + size;
            (Corners[0], Corners[1], Corners[2], Corners[3]) =
                (new(low, 0), new(low.X, high.Y, 0), new(high, 0), new(high.X, low.Y, 0));
            return Corners;
        }
    }

    /// <summary>The rectangle it draws in: left, bottom, right and top edge about its own place.</summary>
    public virtual Vector4 drawingDimensions => RegionOf(_drawRegion);

    /// <summary>It is switched on and not fully transparent, and so is its panel.</summary>
    public bool isVisible => IsRunning && panel is { IsRunning: true } && ShownAlpha > 0.001f;

    public bool HasQuads => Quads.HasQuads;

    /// <summary>It draws itself anew before the next picture.</summary>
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
            // A template's values come in any order, and fit together already.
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

    /// <summary>Lets it draw itself anew before the next picture.</summary>
    public virtual void MarkAsChanged() => IsChanged = true;

    /// <summary>Takes itself out of its panel's draw calls; it is sorted into them anew.</summary>
    public void RemoveFromPanel()
    {
        MarkAsChanged();
        if (panel is { } owner) owner.RebuildNeeded();
    }

    /// <summary>Finds the panel that draws it, and makes one at the top if there is none.</summary>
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

    /// <summary>Lets a panel know when this widget, or an object between the two, moves.</summary>
    private void CountMoves(Panel by)
    {
        for (var at = Transform; !ReferenceEquals(at, by.Transform) && at is not null; at = at.Parent) at.CountedBy = by.Count;
        by.LookAgain();
    }

    /// <summary>Finds its panel anew, after the objects above changed. Moving an object in the tree does this by itself.</summary>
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
    /// The copy of a template that hangs nowhere yet waits for its place: with a panel of its own it would keep that one's depth.
    /// </summary>
    private void JoinPanel()
    {
        if (root != null || Transform.GetComponentInParent<Panel>(includeInactive: true) != null) CreatePanel();
    }

    /// <summary>Fits the box collider on its object to it.</summary>
    public void ResizeCollider()
    {
        if (GetComponent<BoxCollider>() is { } box) Fit(box);
    }

    /// <summary>Fits any box collider on its object to it.</summary>
    internal void Fit(BoxCollider box)
    {
        var region = RegionOf(_drawRegion);
        box.Center = new((region.X + region.Z) / 2, (region.Y + region.W) / 2, box.Center.Z);
        box.Size = new(region.Z - region.X, region.W - region.Y, box.Size.Z);
    }

    /// <summary>Takes a size and place at which it looks sharp.</summary>
    public virtual void MakePixelPerfect()
    {
        var position = Transform.LocalPosition;
        Transform.LocalPosition = new(MathF.Round(position.X), MathF.Round(position.Y), MathF.Round(position.Z));
        var scale = Transform.LocalScale;
        Transform.LocalScale = new(MathF.Sign(scale.X), MathF.Sign(scale.Y), 1);
    }

    /// <summary>Turns a size that an old template kept in the scale into width and height.</summary>
    public virtual void UpgradeFrom265()
    {
        var scale = Vector3.Abs(Transform.LocalScale);
        SetDimensions(Round(scale.X), Round(scale.Y));
        Transform.LocalScale = Vector3.One;
    }

    /// <summary>Draws: four vertices for each rectangle, of which the triangles 1-2-3 and 3-4-1 are made.</summary>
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
        // A side that only follows the other one grows about the pivot.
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

    /// <summary>Raised when width or height changed, after the collider followed.</summary>
    protected void DimensionsChanged()
    {
        ShapeVersion++;
        MarkAsChanged();
        if (ColliderFollowsSize) ResizeCollider();
        onChange?.Invoke();
    }

    /// <summary>For widgets that find their own size: without a word to the aspect ratio.</summary>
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

    /// <summary>Draws itself if need be, and finds its place in the panel.</summary>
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

    /// <summary>Its place in the panel as it is drawn.</summary>
    private protected virtual Matrix4x4 Aligned(Matrix4x4 toPanel) => toPanel;

    private protected static int Round(float value) => (int)MathF.Floor(value + 0.5f);
}

/// <summary>What a widget did since the last picture.</summary>
internal enum WidgetChange { None, Moved, Drawn }
