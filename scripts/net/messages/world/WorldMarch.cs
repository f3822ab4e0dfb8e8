/// <summary>A crowd of the dead that walks to a town, waits there, walks back and waits again, in an endless loop.</summary>
public sealed class WorldMarch : WireRecord
{
    public int Id, FromX, FromY, ToX, ToY;
    public int Figures;

    /// <summary>The time at which the crowd first set out, in milliseconds since 1970.</summary>
    public long StartAt;

    /// <summary>The duration of the walk in one direction, and of the stay at each end.</summary>
    public int WalkSeconds, StaySeconds;

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref Id);
        fields.Add(2, ref FromX);
        fields.Add(3, ref FromY);
        fields.Add(4, ref ToX);
        fields.Add(5, ref ToY);
        fields.Add(6, ref Figures);
        fields.Add(7, ref StartAt);
        fields.Add(8, ref WalkSeconds);
        fields.Add(9, ref StaySeconds);
    }
}
