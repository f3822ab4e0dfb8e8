/// <summary>A square of land: all grids within a radius of its middle.</summary>
public sealed class WorldSquare : WireRecord
{
    public int X, Y, Radius;

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref X);
        fields.Add(2, ref Y);
        fields.Add(3, ref Radius);
    }
}
