/// <summary>A town as its neighbors see it.</summary>
public sealed class WorldTown : WireRecord
{
    public int X, Y;
    public string Name = "";

    /// <summary>In place of a name, for a town that no player keeps: the keys of the texts that make it up, parted by blanks.</summary>
    public string NameKeys = "";

    /// <summary>The level of its hall.</summary>
    public int Level;

    /// <summary>0 and no tag for a town without an alliance.</summary>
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
