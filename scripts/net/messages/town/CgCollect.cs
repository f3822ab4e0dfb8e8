/// <summary>Collects the goods that a building has produced, as far as the stores have room.</summary>
public sealed class CgCollect() : Request<Town>(44)
{
    public int PlotId;

    public override void Declare(Fields fields) => fields.Add(1, ref PlotId);
}
