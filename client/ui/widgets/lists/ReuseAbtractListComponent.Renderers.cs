using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The active rows in display order, the pool of unused rows, and the calculation of the visible rows.
public abstract partial class ReuseAbtractListComponent
{
    /// <summary>The unused rows, beginning with the oldest.</summary>
    protected sealed class RenderPool
    {
        private readonly Queue<IItemRenderer> _free = new();

        public int Count => _free.Count;
        public void Enqueue(IItemRenderer renderer) => _free.Enqueue(renderer);
        public IItemRenderer Dequeue() => _free.Dequeue();

        public void EnsurePooledRenderScale()
        {
            foreach (var row in _free)
                if (row.viewObject != null) row.viewObject.Transform.LocalScale = Vector3.Zero;
        }
    }

    protected readonly RenderPool _renderersPool = new();
    protected readonly LinkedList<IItemRenderer> _activedRendersList = new();

    // The nodes of the linked list are reused as well, since rows are recycled in every frame of a fast scroll.
    private readonly Stack<LinkedListNode<IItemRenderer>> _spareNodes = new();

    public int GetActiveRenderCount() => _activedRendersList.Count;
    public int GetRednerCounts() => _activedRendersList.Count;
    public IItemRenderer? GetHeadRenderer() => _activedRendersList.First?.Value;
    public IItemRenderer? GetTailRenderer() => _activedRendersList.Last?.Value;
    public IEnumerator<IItemRenderer> GetRendererIEnumlator() => _activedRendersList.GetEnumerator();
    public IItemRenderer? GetRendererByData(object? data) => _activedRendersList.FirstOrDefault(row => ReferenceEquals(row.data, data));
    public IItemRenderer? GetItemRendererBySceneObject(SceneObject? view) =>
        _activedRendersList.FirstOrDefault(row => row.viewObject == view);

    public IItemRenderer? GetItemRendererAt(int index)
    {
        foreach (var row in _activedRendersList)
            if (row.index == index) return row;
        return null;
    }

    /// <summary>Whether more than one row is active.</summary>
    public bool GetHaveRendersActiveSelf()
    {
        var count = 0;
        foreach (var row in _activedRendersList)
            if (row.viewObject is { ActiveSelf: true } && ++count > 1) return true;
        return false;
    }

    public override void ItemSelect(int index, bool selected)
    {
        if (_data == null || index >= _data.Count) return;
        foreach (var row in _activedRendersList)
            if (row.index == index) row.selected = selected;
    }

    public void ConfigRendererIndex(IItemRenderer? renderer, int dataIndex) => renderer?.index = dataIndex;

    /// <summary>Assigns new indices to the active rows: from the head if the direction is 1, otherwise from the tail.</summary>
    public void ReSetIndex(int newIndex, int dir)
    {
        var node = dir == 1 ? _activedRendersList.First : _activedRendersList.Last;
        for (; node != null; node = dir == 1 ? node.Next : node.Previous, newIndex += dir) node.Value.index = newIndex;
    }

    public void PreAllocateRenderers(int num)
    {
        if (!_initDone) Init();
        for (var i = 0; i < num; i++) _renderersPool.Enqueue(CreateRenderer());
    }

    public IItemRenderer CreateRenderer()
    {
        var row = _itemFactory?.CreateItem(itemTemplate!)
            ?? throw new InvalidOperationException($"{Name}: expected an item factory that makes a row, got none");
        WidgetMath.AddChildWithoutCreate(SceneObject, row.viewObject);
        UITools.SetGameActive(row.viewObject, false);
        row.index = -1;
        return row;
    }

    public IItemRenderer AllocateRender() => AllocateRendererAfterTail();

    /// <summary>
    /// Returns a row at the tail, which the caller must configure. It is the row at the head if that is far enough outside the
    /// view, otherwise an unused one.
    /// </summary>
    public IItemRenderer AllocateRendererAfterTail()
    {
        var node = TakeIfOutOfView(_activedRendersList.First, _activedRendersList.First?.Next) ?? FreeNode();
        _activedRendersList.AddLast(node);
        return node.Value;
    }

    public IItemRenderer AllocateRendererBeforeHead()
    {
        var node = TakeIfOutOfView(_activedRendersList.Last, _activedRendersList.Last?.Previous) ?? FreeNode();
        _activedRendersList.AddFirst(node);
        return node.Value;
    }

    public void RecyleRenderer(IItemRenderer renderer)
    {
        if (_activedRendersList.Find(renderer) is not { } node) return;
        _activedRendersList.Remove(node);
        _spareNodes.Push(node);
        _renderersPool.Enqueue(renderer);
        try
        {
            renderer.data = null;
        }
        catch (Exception failure)
        {
            LogOnce(failure);
        }
        renderer.index = -1;
        if (renderer.viewObject is not { } view || view == null) return;
        view.Transform.LocalScale = Vector3.Zero;
        view.SetActive(false);
    }

    public void RecyleAllRenders()
    {
        while (_activedRendersList.First is { } head) RecyleRenderer(head.Value);
    }

    public bool IsInView(object? data) => IsRendererInView(GetRendererByData(data));
    public bool IsTotallyInView(object? data) => IsRendererTotallyInView(GetRendererByData(data));

    public bool IsRendererInView(IItemRenderer? renderer) =>
        renderer?.viewObject is { ActiveSelf: true } view
            && WithinOrIntersects(ViewBox(), WidgetMath.CalculateAbsoluteWidgetBounds(view.Transform));

    /// <summary>
    /// Whether a row is in view, but in front of or behind the panel. So this is false for all usual rows, which have the panel's z,
    /// even if they are completely visible.
    /// </summary>
    public bool IsRendererTotallyInView(IItemRenderer? renderer)
    {
        if (renderer?.viewObject is not { } view) return false;
        Bounds box = ViewBox(), cell = WidgetMath.CalculateAbsoluteWidgetBounds(view.Transform);
        return WithinOrIntersects(box, cell) && !box.Intersects(cell);
    }

    public static bool WithinOrIntersects(Bounds container, Bounds cell)
    {
        Vector3 apart = Vector3.Abs(cell.Center - container.Center), reach = container.Extents + cell.Extents;
        return apart.X < reach.X && apart.Y < reach.Y;
    }

    /// <summary>
    /// Returns the intersection of two rectangles, or an empty rectangle at the position of the first one if they do not overlap.
    /// </summary>
    public static Rect OverlopRect(Rect r1, Rect r2) => r1.Overlaps(r2)
        ? Rect.FromSides(MathF.Max(r1.XMin, r2.XMin), MathF.Max(r1.YMin, r2.YMin), MathF.Min(r1.XMax, r2.XMax), MathF.Min(r1.YMax, r2.YMax))
        : new Rect(r1.X, r1.Y, 0, 0);

    /// <summary>Appends an unused row. The subclass must already have recycled the rows that it no longer needs.</summary>
    protected IItemRenderer AppendFreeRenderer()
    {
        var node = FreeNode();
        _activedRendersList.AddLast(node);
        return node.Value;
    }

    private Bounds ViewBox()
    {
        var corners = _panel.worldCorners;
        return new Bounds((corners[0] + corners[2]) / 2, corners[2] - corners[0]);
    }

    private LinkedListNode<IItemRenderer>? TakeIfOutOfView(LinkedListNode<IItemRenderer>? end, LinkedListNode<IItemRenderer>? neighbor)
    {
        if (end == null || neighbor == null || IsRendererInView(end.Value) || IsRendererInView(neighbor.Value)) return null;
        _activedRendersList.Remove(end);
        return end;
    }

    private LinkedListNode<IItemRenderer> FreeNode()
    {
        var row = _renderersPool.Count > 0 ? _renderersPool.Dequeue() : CreateRenderer();
        if (!_spareNodes.TryPop(out var node)) return new LinkedListNode<IItemRenderer>(row);
        node.Value = row;
        return node;
    }
}
