/// <summary>Removes an obstacle from won land, or begins to rebuild a ruin.</summary>
public sealed class CgClear() : Request<Town>(45)
{
    public int CoverId;

    public override void Declare(Fields fields) => fields.Add(1, ref CoverId);
}
