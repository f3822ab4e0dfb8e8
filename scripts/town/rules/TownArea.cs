using Selvane.Config;

/// <summary>One of the square areas of the town, with the values that the rules use. The player wins them one by one.</summary>
public sealed class TownArea(IMetaKeyValueCollection row)
{
    public readonly int Id = row.ReadInt("id"), Order = row.ReadInt("order"), HallLevel = row.ReadInt("needLevel");
    public readonly bool IsOpenAtFirst = row.ReadInt("defaultState") == 1;
    public readonly Goods Cost = Goods.Parse(row.ReadString("needResource"));
    public readonly Goods Reward = Goods.Parse(row.ReadString("getDrop"), row.ReadString("explorationReward"));
}
