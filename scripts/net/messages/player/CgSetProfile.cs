/// <summary>Changes the player's name and head.</summary>
public sealed class CgSetProfile() : Request<PlayerState>(21)
{
    public string Name = "", Head = "";

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref Name);
        fields.Add(2, ref Head);
    }
}
