using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The stretch along which a blow hits one piece of the wall.</summary>
[Authored]
public class WallAttackedInfo
{
    public float leftRange, rightRange;
    public TweenPosition? tweener;
    public Vector3 tweenToOffset = new(0.0002f, 0.0002f, 0);

    /// <summary>True if the stretch runs along x, false along y.</summary>
    public bool xBound;
}
