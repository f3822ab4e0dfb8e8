/// <summary>Buys a pack of a booster for coins; the booster table has its size and price.</summary>
public sealed class CgBuyBooster() : Request<PlayerState>(31)
{
    public string Booster = "";

    public override void Declare(Fields fields) => fields.Add(1, ref Booster);
}
