using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A square of a territory: the grids within a radius of a global grid.</summary>
public class BoundPoint
{
    private static readonly Queue<BoundPoint> _frees = [];

    public int x, y;

    /// <summary>The unique index of the square in its list.</summary>
    public int index;

    public int r;
    public Rect rect;

    /// <summary>Returns a new or pooled object. A pooled object still has its old values.</summary>
    public static BoundPoint Allocate() => _frees.TryDequeue(out var point) ? point : new BoundPoint();

    public static void Recycle(BoundPoint? point)
    {
        if (point != null) _frees.Enqueue(point);
    }

    public void Init(int x, int y, int index, int r)
    {
        this.x = x;
        this.y = y;
        this.index = index;
        this.r = r;
        rect = new Rect(x - r, y - r, 2 * r + 1, 2 * r + 1);
    }
}
