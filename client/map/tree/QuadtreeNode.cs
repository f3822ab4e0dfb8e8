using System;
using System.Numerics;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>
/// An object in the map's quadtree. It is changed on the main thread. After each change it is queued for the refresh thread, which
/// assigns it to a cell. The node is its own lock.
/// </summary>
public class QuadtreeNode
{
    [Flags]
    public enum State : byte { Visible = 1, NeedUpdate = 2 }

    /// <summary>How <see cref="MapContents"/> handles the node: 1 as a block, 2 by its ID, and otherwise normally.</summary>
    public int specialType;

    private Quadtree? _tree;
    private byte _maximumLevel;
    private Vector2 _position;

    // A node without a size has empty bounds and touches no rectangle.
    private float _width = float.NegativeInfinity, _height = float.NegativeInfinity;
    private State _state = State.Visible;

    /// <summary>The center.</summary>
    public virtual Vector2 position { get => _position; set => Change(ref _position, value); }

    public virtual float width { get => _width; set => Change(ref _width, value); }
    public virtual float height { get => _height; set => Change(ref _height, value); }
    public virtual Rect bounds => new(_position.X - _width / 2, _position.Y - _height / 2, _width, _height);

    /// <summary>The farthest camera level at which the node is shown.</summary>
    public byte maximumLevel { get => _maximumLevel; set => Change(ref _maximumLevel, value); }

    public Vector2 size => new(_width, _height);
    public Vector2 minimum => _position - size / 2;
    public Vector2 maximum => _position + size / 2;
    public bool needUpdate { get => GetState(State.NeedUpdate); set => SetState(State.NeedUpdate, value); }

    public bool visible
    {
        get => GetState(State.Visible);
        set
        {
            if (value == visible) return;
            SetState(State.Visible, value);
            if (!value) Detach();

            // This is also necessary for a hidden node without a cell, since the refresh thread may be about to assign one.
            NeedUpdate();
        }
    }

    /// <summary>The cell that contains the node. It is only changed while holding the lock of the quadtrees.</summary>
    public Quadtree? Cell => _tree;

    public void SetPosition(float x, float y) => Change(ref _position, new Vector2(x, y));
    public bool GetState(State state) => (_state & state) != 0;

    public void SetState(State state, bool enable)
    {
        lock (this) _state = enable ? _state | state : _state & ~state;
    }

    /// <summary>Queues the node for the next refresh. A node is never queued twice.</summary>
    public virtual void NeedUpdate()
    {
        lock (this)
        {
            if (needUpdate) return;
            needUpdate = true;
            QuadtreeManager.instance.RequestUpdate(this);
        }
    }

    public virtual void Detach()
    {
        lock (this)
            if (_tree != null) NeedUpdate();
    }

    /// <summary>Moves the node to its new cell or removes it from its cell. Called on the refresh thread.</summary>
    public virtual void AsynUpdate()
    {
        if (!needUpdate) return;
        needUpdate = false;
        try
        {
            OnAsynUpdate();
        }
        finally
        {
            if (visible) QuadtreeManager.OfThisThread.UpdateNode(this, _tree);
            else QuadtreeManager.OfThisThread.RemoveNode(this, _tree);
        }
    }

    public virtual void OnAsynUpdate()
    {
    }

    public virtual void OnAttached()
    {
    }

    public virtual void OnDetached()
    {
    }

    public void NotifyAttached(Quadtree cell)
    {
        _tree = cell;
        OnAttached();
    }

    public void NotifyDetached()
    {
        _tree = null;
        OnDetached();
    }

    private void Change<T>(ref T stored, T value)
    {
        lock (this) stored = value;
        NeedUpdate();
    }
}
