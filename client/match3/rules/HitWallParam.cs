using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>One step of the bump animation that a piece plays when it is dragged against a wall.</summary>
[Authored]
public sealed class HitWallParam
{
    public Vector2 HIT_WALL_OFFSET;
    public Vector2 HIT_WALL_SCALE;
    public int HIT_WALL_TIME;
}
