/// <summary>The battle for the next area is won: its price is paid and its reward given.</summary>
public sealed class CgWinArea() : Request<Town>(46)
{
    public int AreaId;

    public override void Declare(Fields fields) => fields.Add(1, ref AreaId);
}
