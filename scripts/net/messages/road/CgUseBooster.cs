/// <summary>Reports that a booster was used in a battle.</summary>
public sealed class CgUseBooster() : Request<PlayerState>(32)
{
    public string Booster = "";

    public override void Declare(Fields fields) => fields.Add(1, ref Booster);
}
