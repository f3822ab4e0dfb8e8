namespace Cinderhold;

/// <summary>A match on the board.</summary>
public sealed class ZErasePattern
{
    /// <summary>The search for a better pattern stops at a pattern of this weight.</summary>
    public const int MaxWeight = 1;

    public PatternName name;
    public ZCoordinate[] elements = [];

    /// <summary>The cell in which the match creates its special piece.</summary>
    public ZCoordinate center;

    private int _weight = -1;

    public int GetWeight()
    {
        if (_weight < 0) _weight = (int)name;
        return _weight;
    }
}
