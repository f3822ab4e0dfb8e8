using System.Numerics;

namespace Cinderhold;

/// <summary>The glide that a swipe hands over to the idle state.</summary>
public class ScrollMoveContext
{
    /// <summary>The direction of the glide, of length 1.</summary>
    public Vector2 startPos;
    public Vector2 endPos;

    /// <summary>The speed at the start, in world units a second.</summary>
    public float currentTime;

    /// <summary>The game time at the start, in seconds.</summary>
    public float totalTime;

    public void Clear() => (currentTime, totalTime) = (0, 0);
}
