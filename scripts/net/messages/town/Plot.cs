/// <summary>A building or a piece of road in a town. Times are those of the game service, in milliseconds since 1970.</summary>
public sealed class Plot : WireRecord
{
    public int Id;

    /// <summary>The building's group in the table of buildings.</summary>
    public string Group = "";

    /// <summary>The highest finished level; 0 while the building is under construction for the first time.</summary>
    public int Level;

    /// <summary>The tile with the lowest coordinates that the plot covers.</summary>
    public int X, Y;

    /// <summary>The time at which the upgrade to the next level ends; 0 if none is in progress.</summary>
    public long FinishAt;

    /// <summary>The time from which the building's uncollected production is counted.</summary>
    public long CollectedAt;

    public bool IsInWork => FinishAt != 0;

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref Id);
        fields.Add(2, ref Group);
        fields.Add(3, ref Level);
        fields.Add(4, ref X);
        fields.Add(5, ref Y);
        fields.Add(6, ref FinishAt);
        fields.Add(7, ref CollectedAt);
    }
}
