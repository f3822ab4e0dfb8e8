/// <summary>A small group of the dead that stands on one grid. Each player can beat it once a day.</summary>
public sealed class WorldHorde : WireRecord
{
    /// <summary>The time after which a beaten horde is back, in milliseconds.</summary>
    public const long AbsentFor = 24 * 60 * 60 * 1000;

    public int Id, X, Y, Level;
    public string NameKey = "";

    /// <summary>The row number of the battle against it in the table of puzzle levels.</summary>
    public int Battle;

    public Goods Reward { get; init; } = new();

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref Id);
        fields.Add(2, ref X);
        fields.Add(3, ref Y);
        fields.Add(4, ref Level);
        fields.Add(5, ref NameKey);
        fields.Add(6, ref Battle);
        fields.Add(7, Reward);
    }
}
