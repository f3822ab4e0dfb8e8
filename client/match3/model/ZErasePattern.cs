namespace Cinderhold;

/// <summary>A match that was found on the board.</summary>
public sealed class ZErasePattern
{
    /// <summary>A pattern of this weight is good enough to stop the search for a better one.</summary>
    public const int MaxWeight = 1;

    public PatternName name;
    public ZCoordinate[] elements = [];

    /// <summary>Where the match has its effect: a new special piece appears here.</summary>
    public ZCoordinate center;

    private int _weight = -1;

    public int GetWeight() => _weight >= 0 ? _weight : _weight = (int)name;
}
