/// <summary>Reports that the battle for the next area is won. The service deducts the area's price and adds its reward.</summary>
public sealed class CgWinArea() : Request<Town>(46)
{
    public int AreaId;

    public override void Declare(Fields fields) => fields.Add(1, ref AreaId);
}
