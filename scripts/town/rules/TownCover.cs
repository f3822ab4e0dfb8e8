/// <summary>An obstacle on the town's land that occupies its tiles until it is cleared: scrap, a tree or a ruin.</summary>
public sealed class TownCover
{
    public int Id, X, Y, Size;

    /// <summary>The group of the building that a ruin is rebuilt into; null for other obstacles.</summary>
    public string? Becomes;

    /// <summary>The cost of rebuilding a ruin.</summary>
    public Goods Cost = new();
    public int Seconds;

    public Goods Reward = new();
}
