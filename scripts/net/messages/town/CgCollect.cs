/// <summary>Takes the goods that wait at a building, as far as the stores have room.</summary>
public sealed class CgCollect() : Request<Town>(44)
{
    public int PlotId;

    public override void Declare(Fields fields) => fields.Add(1, ref PlotId);
}
