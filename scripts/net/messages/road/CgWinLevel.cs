/// <summary>A battle was won, on the road or elsewhere. It brings its coins, and the open level of the road opens the next.</summary>
public sealed class CgWinLevel() : Request<PlayerState>(30)
{
    /// <summary>A row of the table of puzzle levels.</summary>
    public int Level;
    public int Coins;

    /// <summary>Town and world play levels of the road, too; that opens no stop.</summary>
    public bool IsOnRoad;

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref Level);
        fields.Add(2, ref Coins);
        fields.Add(3, ref IsOnRoad);
    }
}
