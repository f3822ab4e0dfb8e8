/// <summary>What a player may have lost of the saved data. Times are milliseconds since 1970.</summary>
public sealed class Restoration : WireRecord
{
    /// <summary>The last time when damaged data was replaced; 0 if this has never happened.</summary>
    public long At;

    /// <summary>The time of the copy that took its place; 0 if there was none, and all players began anew.</summary>
    public long CopiedAt;

    /// <summary>Whether there are towns from earlier games, but none that belongs to the player's login.</summary>
    public bool HasOnlyOtherTowns;

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref At);
        fields.Add(2, ref CopiedAt);
        fields.Add(3, ref HasOnlyOtherTowns);
    }
}
