/// <summary>How many of one booster a player has.</summary>
public sealed class BoosterStock : WireRecord
{
    /// <summary>A row of the booster table.</summary>
    public string Id = "";
    public int Count;

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref Id);
        fields.Add(2, ref Count);
    }
}
