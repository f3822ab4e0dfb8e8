using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using static Cinderhold.RectExtensions;

namespace ZAD.Framework.Map;

/// <summary>
/// A cell of the map's loose quadtree. A node belongs to the cell that contains its center, and the bounds of the cell include all
/// its nodes. Cells may only be read or changed while holding the lock of the quadtree manager.
/// </summary>
public class Quadtree
{
    [Flags]
    public enum State : byte { HasNodes = 1, NeedUpdate = 2 }

    private readonly QuadtreeManager _manager;
    private readonly Quadtree?[] _children = new Quadtree?[4];
    private readonly List<QuadtreeNode> _nodes = [];
    private Quadtree? _parent;
    private byte _depth;
    private Vector2 _maximum, _minimum;
    private QuadtreeBounds _bounds;
    private byte _maximumLevel;
    private State _state;

    internal Quadtree(QuadtreeManager manager)
    {
        _manager = manager;
        _bounds.SetNull();
    }

    public int Depth => _depth;

    /// <summary>Whether the bounds and the level must be updated.</summary>
    public bool IsDirty => (_state & State.NeedUpdate) != 0;

    public QuadtreeBounds bounds
    {
        get
        {
            Update();
            return _bounds;
        }
    }

    public byte maximumLevel
    {
        get
        {
            Update();
            return _maximumLevel;
        }
    }

    private bool HasNodes => (_state & State.HasNodes) != 0;
    private float Side => QuadtreeManager.Length(_depth);

    public void Initialise(Quadtree? parent, Vector2 minimum, byte depth)
    {
        _parent = parent;
        _depth = depth;
        _state = 0;
        (_minimum, _maximum) = (minimum, minimum + new Vector2(Side));
    }

    /// <summary>Returns the cell and its children to the manager's pool.</summary>
    public void Recycle()
    {
        foreach (var child in _children) child?.Recycle();
        Array.Clear(_children);
        foreach (var node in _nodes) node.NotifyDetached();
        _nodes.Clear();
        _parent = null;
        _maximumLevel = 0;
        _depth = 0;
        _state = 0;
        _minimum = default;
        _maximum = default;
        _bounds.SetNull();
        _manager.Recycle(this);
    }

    /// <summary>Updates the bounds and the level of a changed cell, and removes empty branches.</summary>
    public void Update()
    {
        if (!IsDirty) return;
        _bounds.SetNull();
        _maximumLevel = 0;
        bool hasNodes = _nodes.Count > 0;
        foreach (ref var child in _children.AsSpan())
        {
            if (child == null) continue;
            child.Update();
            if (child.HasNodes)
            {
                hasNodes = true;
                _bounds.Merge(child._bounds);
                _maximumLevel = Math.Max(_maximumLevel, child._maximumLevel);
            }
            else
            {
                child.Recycle();
                child = null;
            }
        }
        foreach (var node in _nodes)
        {
            _bounds.Merge(node);
            _maximumLevel = Math.Max(_maximumLevel, node.maximumLevel);
        }
        _state = hasNodes ? State.HasNodes : 0;
    }

    /// <summary>Adds a node to the smallest cell that contains its center and is not smaller than the node.</summary>
    public void AddNode(QuadtreeNode node)
    {
        var cell = this;
        Vector2 position = node.position, size = node.size;
        while (cell._depth < QuadtreeManager.MaxDepth - 1 && cell.IsTwiceSize(size.X, size.Y)) cell = cell.ChildAt(position);
        cell.AttachNode(node);
    }

    /// <summary>
    /// Updates a changed node of this cell. Returns false if the node has left the bounds of the cell and must be added again.
    /// </summary>
    public bool UpdateNode(QuadtreeNode node)
    {
        bool stays = bounds.Intersect(node) == IntersectsResult.Subset;
        if (stays) NeedUpdate();
        else DetachNode(node);
        return stays;
    }

    public void RemoveNode(QuadtreeNode node)
    {
        DetachNode(node);
        _manager.OnNodeRemoved(node);
    }

    public void AttachNode(QuadtreeNode node)
    {
        _nodes.Add(node);
        NeedUpdate();
        node.NotifyAttached(this);
    }

    public void DetachNode(QuadtreeNode node)
    {
        if (!_nodes.Remove(node)) return;
        NeedUpdate();
        node.NotifyDetached();
    }

    /// <summary>Marks the cell and its parents as changed.</summary>
    public void NeedUpdate()
    {
        for (var cell = this; cell is { IsDirty: false }; cell = cell._parent) cell._state |= State.NeedUpdate;
    }

    /// <summary>Adds all nodes of the cell and its children that are shown at a level to the result.</summary>
    public void Query(List<QuadtreeNode> nodes, int level)
    {
        if (!HasNodes || maximumLevel < level) return;
        foreach (var child in _children) child?.Query(nodes, level);
        foreach (var node in _nodes)
            if (node.maximumLevel >= level) nodes.Add(node);
    }

    /// <summary>Adds the nodes that touch a rectangle and are shown at a level to the result.</summary>
    public void Query(Rect rect, List<QuadtreeNode> nodes, int level)
    {
        if (!HasNodes || maximumLevel < level) return;
        switch (rect.Intersect(_bounds))
        {
            case IntersectsResult.Subset:
                Query(nodes, level);
                break;
            case IntersectsResult.Intersection:
                foreach (var child in _children) child?.Query(rect, nodes, level);
                foreach (var node in _nodes)
                    if (node.maximumLevel >= level && rect.IsIntersection(node.bounds)) nodes.Add(node);
                break;
        }
    }

    public bool TryQuery(Rect rect, List<QuadtreeNode> nodes, int level)
    {
        if (IsDirty) return false;
        Query(rect, nodes, level);
        return true;
    }

    public bool IsInclude(Rect rect) => Square.IsInclude(rect.Position, rect.Position + rect.Size);
    public bool IsInclude(Vector2 point) => Square.IsInclude(point, point);
    public bool IsIntersection(Rect rect) => Square.IsIntersection(rect.Position, rect.Position + rect.Size);
    public bool IsTwiceSize(float width, float height) => Side >= 2 * width && Side >= 2 * height;
    public bool IsTwiceSize(Rect rect) => IsTwiceSize(rect.Width, rect.Height);

    /// <summary>
    /// Returns the half of the cell that contains a position, for each axis. The center line belongs to the lower half.
    /// </summary>
    public void GetChildIndeies(Vector2 position, out int x, out int y)
    {
        var center = (_minimum + _maximum) / 2;
        (x, y) = (position.X > center.X ? 1 : 0, position.Y > center.Y ? 1 : 0);
    }

    private QuadtreeBounds Square => new() { minimum = _minimum, maximum = _maximum };

    private Quadtree ChildAt(Vector2 position)
    {
        GetChildIndeies(position, out int x, out int y);
        ref var child = ref _children[2 * x + y];
        if (child != null) return child;
        child = _manager.GetFree();
        child.Initialise(this, _minimum + new Vector2(x, y) * (Side / 2), (byte)(_depth + 1));
        return child;
    }
}
