/// <summary>The last time at which the services found their saved data damaged. Times are milliseconds since 1970.</summary>
public sealed class Restoration : WireRecord
{
    /// <summary>The time when the damaged data was replaced; 0 if this has never happened.</summary>
    public long At;

    /// <summary>The time of the copy that took its place; 0 if there was none, and all players began anew.</summary>
    public long CopiedAt;

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref At);
        fields.Add(2, ref CopiedAt);
    }
}
