/// <summary>Asks what stands in a rectangle of the world's grids.</summary>
public sealed class CgViewWorld() : Request<WorldView>(60)
{
    /// <summary>Of a larger rectangle only the middle is answered.</summary>
    public const int LongestSide = 120;

    public int X, Y, Width, Height;

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref X);
        fields.Add(2, ref Y);
        fields.Add(3, ref Width);
        fields.Add(4, ref Height);
    }
}
