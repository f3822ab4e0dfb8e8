/// <summary>What other players can see of a town.</summary>
public sealed class WorldTown : WireRecord
{
    public int X, Y;
    public string Name = "";

    /// <summary>
    /// The name of a town that belongs to no player, as the keys of its words, separated by spaces. Empty for a player's town.
    /// </summary>
    public string NameKeys = "";

    /// <summary>The level of the town's hall.</summary>
    public int Level;

    /// <summary>The id of the town's alliance. Without one, the id is 0 and the tag is empty.</summary>
    public int Alliance;

    public string Tag = "";

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref X);
        fields.Add(2, ref Y);
        fields.Add(3, ref Name);
        fields.Add(4, ref Level);
        fields.Add(5, ref Alliance);
        fields.Add(6, ref Tag);
        fields.Add(7, ref NameKeys);
    }
}
