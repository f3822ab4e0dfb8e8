/// <summary>Reports that the player has read the explanation of an obstacle, a special piece or a booster.</summary>
public sealed class CgReadRule() : Request<PlayerState>(33)
{
    public string Rule = "";

    public override void Declare(Fields fields) => fields.Add(1, ref Rule);
}
