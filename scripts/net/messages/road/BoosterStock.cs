/// <summary>The number of boosters of one kind that a player owns.</summary>
public sealed class BoosterStock : WireRecord
{
    /// <summary>The id of the booster's row in the booster table.</summary>
    public string Id = "";
    public int Count;

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref Id);
        fields.Add(2, ref Count);
    }
}
