using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The range in which an attack hits a part of the wall.</summary>
[Authored]
public class WallAttackedInfo
{
    public float leftRange, rightRange;
    public TweenPosition? tweener;
    public Vector3 tweenToOffset = new(0.0002f, 0.0002f, 0);

    /// <summary>Whether the range is along x. Otherwise it is along y.</summary>
    public bool xBound;
}
