/// <summary>The alliance that a player is in; 0 and no tag for none.</summary>
public sealed class AllianceState : WireRecord
{
    public long Id;
    public string Tag = "";

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref Id);
        fields.Add(2, ref Tag);
    }
}
