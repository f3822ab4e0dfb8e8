/// <summary>Begins the upgrade of a building to its next level.</summary>
public sealed class CgRaise() : Request<Town>(42)
{
    public int PlotId;

    public override void Declare(Fields fields) => fields.Add(1, ref PlotId);
}
