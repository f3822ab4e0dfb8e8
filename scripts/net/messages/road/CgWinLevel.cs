/// <summary>
/// Reports a won battle, on the road or elsewhere. The player receives its coins, and a win in the road's open level opens the next
/// one.
/// </summary>
public sealed class CgWinLevel() : Request<PlayerState>(30)
{
    /// <summary>The level's row number in the table of puzzle levels.</summary>
    public int Level;
    public int Coins;

    /// <summary>
    /// Whether the level was played on the road. The town and the world use the same levels, but do not open the next one.
    /// </summary>
    public bool IsOnRoad;

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref Level);
        fields.Add(2, ref Coins);
        fields.Add(3, ref IsOnRoad);
    }
}
