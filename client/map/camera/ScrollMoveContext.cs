using System.Numerics;

namespace Cinderhold;

/// <summary>The movement after a swipe, which the swipe state passes to the idle state.</summary>
public class ScrollMoveContext
{
    /// <summary>The normalized direction of the movement.</summary>
    public Vector2 startPos;
    public Vector2 endPos;

    /// <summary>The initial speed in world units per second.</summary>
    public float currentTime;

    /// <summary>The game time in seconds at which the movement started.</summary>
    public double totalTime;

    public void Clear() => (currentTime, totalTime) = (0, 0);
}
