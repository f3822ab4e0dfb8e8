using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

public enum PanelClipping
{
    None,
    /// <summary>Hides everything outside of the region and fades its edges.</summary>
    FadedEdges,
    /// <summary>The region limits the scrolling but hides nothing.</summary>
    BoundsOnly,
}

/// <summary>
/// Draws the widgets below it, up to the next panel. Panels with a greater depth are drawn later, wherever they are in the object
/// tree.
/// </summary>
public sealed class Panel : AnchoredRect
{
    private static readonly List<Panel> _list = [];
    private static bool _listIsSorted = true;

    private readonly List<Widget> _widgets = [];
    private readonly List<PanelDrawCall> _drawCalls = [];
    private readonly PanelClip _clip;
    private int _depth, _startingRenderQueue = 3000;
    private float _alpha = 1;
    private PanelClipping _clipping;
    private Vector4 _baseClipRegion = new(0, 0, 300, 200);
    private Vector2 _clipOffset;
    private bool _queueIsFixed, _widgetsAreSorted = true;

    /// <summary>Whether the draw calls must be built again.</summary>
    private bool IsStale
    {
        get;
        set
        {
            field = value;
            if (value) LookAgain();
        }
    } = true;

    static Panel() => WidgetLayout.Prepare();

    public Panel() => _clip = new PanelClip(this);

    /// <summary>All active panels in drawing order.</summary>
    public static IReadOnlyList<Panel> list
    {
        get
        {
            if (!_listIsSorted)
            {
                _listIsSorted = true;
                _list.Sort(static (a, b) => a._depth != b._depth ? a._depth.CompareTo(b._depth) : a.Id.CompareTo(b.Id));
            }
            return _list;
        }
    }

    /// <summary>Raised when the clip region was moved or resized, so that lists can check which rows are visible.</summary>
    public event Action<Panel>? ViewMoved;

    /// <summary>Raised when the panel's position in the drawing order has changed.</summary>
    public event Action<Panel>? onRenderQueueChanged;

    /// <summary>The panel's position among all panels: those with a greater depth cover others and receive touches first.</summary>
    [Authored]
    public int depth
    {
        get => _depth;
        set
        {
            if (_depth == value) return;
            _depth = value;
            _listIsSorted = false;
        }
    }

    [Authored]
    public override float alpha
    {
        get => _alpha;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_alpha == value) return;
            _alpha = value;
            if (IsInitialized) TellBelow();
        }
    }

    [Authored] public PanelClipping ClipMode { get => _clipping; set { _clipping = value; RegionChanged(); } }

    /// <summary>The clip region without scrolling: center x and y, width and height.</summary>
    [Authored]
    public Vector4 ViewArea
    {
        get => _baseClipRegion;
        set
        {
            if (_baseClipRegion == value) return;
            _baseClipRegion = value;
            RegionChanged();
        }
    }

    /// <summary>
    /// The offset of the region caused by scrolling. The panel itself has moved by the same distance in the opposite direction.
    /// </summary>
    [Authored]
    public Vector2 ViewOffset
    {
        get => _clipOffset;
        set
        {
            if (_clipOffset == value) return;
            _clipOffset = value;
            RegionChanged();
        }
    }

    /// <summary>The width of the faded edges of the clip region.</summary>
    [Authored] public Vector2 EdgeFade { get; set; } = new(4, 4);

    /// <summary>The sorting layer of the panel's draw calls.</summary>
    [Authored] public string sortingLayerName { get; set; } = SortingLayers.Name(0);

    /// <summary>The visible region relative to the panel: center x and y, width and height.</summary>
    public Vector4 ShownArea => _baseClipRegion with { X = _baseClipRegion.X + _clipOffset.X, Y = _baseClipRegion.Y + _clipOffset.Y };

    public bool Clips => _clipping == PanelClipping.FadedEdges;

    /// <summary>Whether one of the panel's widgets is a mask for the others.</summary>
    public bool hasMask { get; private set; }

    public IReadOnlyList<PanelDrawCall> Batches => _drawCalls;

    /// <summary>The nearest panel among the parents.</summary>
    public Panel? parentPanel => Transform.Parent == null ? null : Transform.Parent.GetComponentInParent<Panel>(includeInactive: true);

    /// <summary>
    /// The position of the panel's first draw call in the drawing order; the others follow. It results from the depths of the
    /// panels, unless it is set.
    /// </summary>
    public int startingRenderQueue
    {
        get => _startingRenderQueue;
        set
        {
            _queueIsFixed = true;
            TakeQueue(value);
        }
    }

    private bool HasRegion => _clipping != PanelClipping.None || HasAnchors;

    /// <summary>The corners of the clip region or, without clipping, of the camera's view.</summary>
    public override Vector3[] localCorners
    {
        get
        {
            if (HasRegion)
            {
                var region = ShownArea;
                SetCorners(new(region.X - region.Z / 2, region.Y - region.W / 2), new(region.X + region.Z / 2, region.Y + region.W / 2));
            }
            else if (WidgetInput.FindCamera(SceneObject.Layer) is { } camera)
            {
                var seen = camera.CornersAt(camera.WorldToViewport(Transform.Position).Z);
                for (int i = 0; i < 4; i++) Corners[i] = Transform.InverseTransformPoint(seen[i]);
            }
            else
            {
                var half = GetViewSize() / 2;
                SetCorners(-half, half);
            }
            return Corners;

            void SetCorners(Vector2 low, Vector2 high)
            {
                Corners[0] = new(low, 0);
                Corners[1] = new(low.X, high.Y, 0);
                Corners[2] = new(high, 0);
                Corners[3] = new(high.X, low.Y, 0);
            }
        }
    }

    /// <summary>The width and height of the visible region.</summary>
    public Vector2 GetViewSize()
    {
        if (HasRegion) return new(_baseClipRegion.Z, _baseClipRegion.W);
        return root is { } top ? new Vector2(Screen.Width, Screen.Height) * top.UnitsPerPixel : new(Screen.Width, Screen.Height);
    }

    /// <summary>Whether a point of the world lies within the clip regions of this panel and the panels around it.</summary>
    public bool IsVisible(Vector3 world)
    {
        if (!IsRunning || ShownAlpha < 0.001f) return false;
        if (Clips)
        {
            var place = Transform.InverseTransformPoint(world);
            var region = ShownArea;
            if (MathF.Abs(place.X - region.X) > region.Z / 2 || MathF.Abs(place.Y - region.Y) > region.W / 2) return false;
        }
        return parentPanel is not { } outer || outer.IsVisible(world);
    }

    /// <summary>Whether any part of a widget lies within the clip regions of this panel and the panels around it.</summary>
    public bool IsVisible(Widget widget)
    {
        if (!IsRunning || !widget.IsRunning || widget.ShownAlpha < 0.001f) return false;
        for (var at = this; at != null; at = at.parentPanel)
        {
            if (!at.Clips) continue;
            var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            foreach (var corner in widget.worldCorners)
            {
                var place = at.Transform.InverseTransformPoint(corner);
                (low, high) = (Vector3.Min(low, place), Vector3.Max(high, place));
            }
            var region = at.ShownArea;
            if (low.X > region.X + region.Z / 2 || high.X < region.X - region.Z / 2
                || low.Y > region.Y + region.W / 2 || high.Y < region.Y - region.W / 2) return false;
        }
        return true;
    }

    /// <summary>The offset that moves a rectangle into the visible region, inside the faded edges.</summary>
    public Vector3 CalculateConstrainOffset(Vector2 min, Vector2 max)
    {
        var region = ShownArea;
        Vector2 center = new(region.X, region.Y), half = new Vector2(region.Z, region.W) / 2;
        if (Clips) half = Vector2.Max(half - EdgeFade, Vector2.Zero);
        return new(WidgetMath.ConstrainRect(min, max, center - half, center + half), 0);
    }

    /// <summary>
    /// Moves an object of the panel until all its widgets are visible, at once or smoothly. False when they already are.
    /// </summary>
    public bool ConstrainTargetToBounds(Transform target, bool immediate)
    {
        var bounds = WidgetMath.CalculateRelativeWidgetBounds(Transform, target);
        return ConstrainTargetToBounds(target, ref bounds, immediate);
    }

    public bool ConstrainTargetToBounds(Transform target, ref Bounds bounds, bool immediate)
    {
        var offset = CalculateConstrainOffset(bounds.Min.XY(), bounds.Max.XY());
        if (offset.LengthSquared() <= 0) return false;
        if (immediate)
        {
            target.LocalPosition += offset;
            bounds.Center += offset;
            if (target.GetComponent<SpringPosition>() is { } spring) spring.Enabled = false;
        }
        else
        {
            SpringPosition.Begin(target.SceneObject, target.LocalPosition + offset, 13).InWorld = false;
        }
        return true;
    }

    /// <summary>Applies all changes now instead of before the next picture.</summary>
    public void Refresh()
    {
        RebuildNeeded();
        if (IsRunning) UpdateWidgets();
    }

    /// <summary>Builds all draw calls again.</summary>
    public void SetDirty()
    {
        foreach (var widget in _widgets) widget.MarkAsChanged();
    }

    public override void SetRect(float x, float y, float width, float height)
    {
        var place = Transform.LocalPosition;
        ViewArea = new(x + width / 2 - place.X - _clipOffset.X, y + height / 2 - place.Y - _clipOffset.Y, width, height);
    }

    protected override void OnAnchor()
    {
        var place = Transform.LocalPosition.XY();
        var region = ShownArea;
        Vector2 center = place + new Vector2(region.X, region.Y), half = new Vector2(region.Z, region.W) / 2;
        var (left, bottom, right, top) = AnchoredEdges(center.X - half.X, center.Y - half.Y, center.X + half.X, center.Y + half.Y);
        SetRect(left, bottom, MathF.Max(2, right - left), MathF.Max(2, top - bottom));
    }

    private void RegionChanged()
    {
        ShapeVersion++;
        if (IsInitialized) ViewMoved?.Invoke(this);
    }

    private protected override void OnActivating()
    {
        _list.Add(this);
        _listIsSorted = false;
        base.OnActivating();
    }

    private protected override void OnDeactivating()
    {
        _list.Remove(this);
        base.OnDeactivating();
        foreach (var call in _drawCalls) call.Free();
        _drawCalls.Clear();
        IsStale = true;
    }

    /// <summary>Changes whenever a widget is added, removed, moved or redrawn, here or in a panel below.</summary>
    internal int ContentVersion { get; private set; }

    private void ContentChanged()
    {
        for (var at = this; at != null; at = at.parentPanel) at.ContentVersion++;
    }

    internal void Add(Widget widget)
    {
        ContentChanged();
        _widgets.Add(widget);
        _widgetsAreSorted = false;
        IsStale = true;
    }

    internal void Remove(Widget widget)
    {
        ContentChanged();
        _widgets.Remove(widget);
        IsStale = true;
    }

    internal void SortNeeded()
    {
        _widgetsAreSorted = false;
        IsStale = true;
    }

    internal void RebuildNeeded() => IsStale = true;

    /// <summary>Counts the moves of the panel's widgets and of the objects between them and the panel.</summary>
    internal MoveCount Count { get; } = new();
    private int _seenMoves = -1;
    private bool _isDue;

    /// <summary>Called when any of the widgets has changed.</summary>
    internal void LookAgain() => _isDue = true;

    /// <summary>Updates the changed widgets and the draw calls. The widgets of an unchanged panel are skipped.</summary>
    internal void UpdateWidgets()
    {
        if (!_isDue && _seenMoves == Count.Moves) return;
        (_isDue, _seenMoves) = (false, Count.Moves);
        bool anyChange = false;
        // A loop by index, since a widget that adjusts its size may create or destroy others.
        for (int i = 0; i < _widgets.Count; i++)
        {
            var widget = _widgets[i];
            var change = widget.Refresh(Transform);
            if (change == WidgetChange.None) continue;
            anyChange = true;
            if (IsStale) continue;
            if (widget.Batch is not { } call) IsStale = widget.HasQuads;
            else if (!widget.HasQuads && !widget.isPlaceHolder || !call.Holds(widget)) IsStale = true;
            else if (widget.Quads.vertices.Count == widget.DrawnVertices) call.Update(widget, change);
            else call.IsStale = true;
        }
        if (anyChange) ContentChanged();
        if (IsStale) BuildDrawCalls();
        foreach (var call in _drawCalls)
            if (call.IsStale) call.Build();
    }

    /// <summary>
    /// Adds the panel's draw calls to the picture, from the given position in the drawing order on. Returns the next free position.
    /// </summary>
    internal int Draw(int queue)
    {
        if (_queueIsFixed) queue = _startingRenderQueue;
        else TakeQueue(queue);
        if (_drawCalls.Count == 0) return queue;
        var clip = _clip.Update();
        var place = PlaceOnPixels();
        foreach (var call in _drawCalls)
        {
            call.renderQueue = queue++;
            call.sortingLayerName = sortingLayerName;
            call.Draw(clip, hasMask, place);
        }
        if (!hasMask) return queue;
        foreach (var call in _drawCalls)
            if (call.isMask) call.Unmask(clip, place, queue);
        return queue + 1;
    }

    /// <summary>The panel's matrix, moved to whole pixels of the screen, so that text stays sharp while it scrolls.</summary>
    private Matrix4x4 PlaceOnPixels()
    {
        var place = Transform.LocalToWorld;
        if (WidgetInput.FindCamera(SceneObject.Layer) is not { Orthographic: true } camera) return place;
        var screen = camera.WorldToScreen(place.Translation);
        var whole = new Vector3(MathF.Round(screen.X), MathF.Round(screen.Y), screen.Z);
        place.Translation += camera.ScreenToWorld(whole) - camera.ScreenToWorld(screen);
        return place;
    }

    private void TakeQueue(int queue)
    {
        if (_startingRenderQueue == queue) return;
        _startingRenderQueue = queue;
        onRenderQueueChanged?.Invoke(this);
    }

    private void BuildDrawCalls()
    {
        IsStale = false;
        if (!_widgetsAreSorted)
        {
            _widgetsAreSorted = true;
            _widgets.Sort(CompareWidgets);
        }
        foreach (var call in _drawCalls) call.Clear();
        hasMask = false;
        int count = 0;
        foreach (var widget in _widgets)
        {
            if (!widget.isPlaceHolder && (!widget.HasQuads || widget.material == null)) continue;
            if (count == 0 || !_drawCalls[count - 1].Takes(widget))
            {
                if (count == _drawCalls.Count) _drawCalls.Add(new PanelDrawCall(this));
                count++;
            }
            _drawCalls[count - 1].Add(widget);
            hasMask |= widget.isMask;
        }
        for (int i = count; i < _drawCalls.Count; i++) _drawCalls[i].Free();
        _drawCalls.RemoveRange(count, _drawCalls.Count - count);
    }

    // The order of widgets with equal depth is free. So text is placed above pictures, and widgets that can share a draw call are
    // placed side by side.
    private static int CompareWidgets(Widget a, Widget b)
    {
        if (a.depth != b.depth) return a.depth.CompareTo(b.depth);
        int kind = (a is TextWidget).CompareTo(b is TextWidget);
        if (kind != 0) return kind;
        int texture = (a.mainTexture?.Id ?? 0).CompareTo(b.mainTexture?.Id ?? 0);
        return texture != 0 ? texture : a.Id.CompareTo(b.Id);
    }
}
