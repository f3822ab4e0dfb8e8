/// <summary>A building or a piece of road in a town. Times are the service's, in milliseconds since 1970.</summary>
public sealed class Plot : WireRecord
{
    public int Id;

    /// <summary>Its group in the table of buildings.</summary>
    public string Group = "";

    /// <summary>The last level that is finished; 0 while it is first built.</summary>
    public int Level;

    /// <summary>The lowest of its tiles.</summary>
    public int X, Y;

    /// <summary>When the work on the next level ends; 0 when there is none.</summary>
    public long FinishAt;

    /// <summary>Since when its goods have piled up.</summary>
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
