/// <summary>The player's alliance. Without one, its id is 0 and its tag is empty.</summary>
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
