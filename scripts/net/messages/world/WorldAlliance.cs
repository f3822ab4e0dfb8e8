using System.Collections.Generic;

/// <summary>An alliance and all its land.</summary>
public sealed class WorldAlliance : WireRecord
{
    public int Id;
    public string Tag = "", NameKey = "";

    public List<WorldSquare> Squares { get; } = [];

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref Id);
        fields.Add(2, ref Tag);
        fields.Add(3, ref NameKey);
        fields.Add(4, Squares);
    }
}
