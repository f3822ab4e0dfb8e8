using Selvane.Config;

/// <summary>What the rules need of one of the square areas that the town is won back by.</summary>
public sealed class TownArea(IMetaKeyValueCollection row)
{
    public readonly int Id = row.ReadInt("id"), Order = row.ReadInt("order"), HallLevel = row.ReadInt("needLevel");
    public readonly bool IsOpenAtFirst = row.ReadInt("defaultState") == 1;
    public readonly Goods Cost = Goods.Parse(row.ReadString("needResource"));
    public readonly Goods Reward = Goods.Parse(row.ReadString("getDrop"), row.ReadString("explorationReward"));
}
