/// <summary>Something that lies on the town's land and takes its tiles until it is cleared: scrap, a tree, a ruin.</summary>
public sealed class TownCover
{
    public int Id, X, Y, Size;

    /// <summary>The group of the building that a ruin becomes; null for all else.</summary>
    public string? Becomes;

    /// <summary>What rebuilding a ruin takes.</summary>
    public Goods Cost = new();
    public int Seconds;

    public Goods Reward = new();
}
