using Cinderhold.Engine;

/// <summary>
/// Tells whether a click belongs to what was on the screen before: for a moment after something has opened or closed, the player may
/// still click what he saw there.
/// </summary>
public sealed class LateClick
{
    private const float Seconds = 0.4f;

    private double _over = double.MinValue;

    public bool IsPossible => Time.UnscaledNow < _over;

    /// <summary>Called when something opens or closes under the pointer.</summary>
    public void Expect() => _over = Time.UnscaledNow + Seconds;
}
