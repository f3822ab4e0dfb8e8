/// <summary>Moves a building to other tiles.</summary>
public sealed class CgMove() : Request<Town>(43)
{
    public int PlotId;
    public int X;
    public int Y;

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref PlotId);
        fields.Add(2, ref X);
        fields.Add(3, ref Y);
    }
}
