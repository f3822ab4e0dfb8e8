/// <summary>Reports that the battle against a horde is won. The answer is the town with the reward.</summary>
public sealed class CgBeatHorde() : Request<Town>(61)
{
    public int HordeId;

    public override void Declare(Fields fields) => fields.Add(1, ref HordeId);
}
