/// <summary>Joins an alliance that has invited the player.</summary>
public sealed class CgJoinAlliance() : Request<AllianceState>(81)
{
    public long Id;

    public override void Declare(Fields fields) => fields.Add(1, ref Id);
}
