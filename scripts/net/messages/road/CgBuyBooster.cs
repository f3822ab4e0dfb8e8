/// <summary>Buys a pack of boosters for coins. The booster table gives the pack's size and price.</summary>
public sealed class CgBuyBooster() : Request<PlayerState>(31)
{
    public string Booster = "";

    public override void Declare(Fields fields) => fields.Add(1, ref Booster);
}
