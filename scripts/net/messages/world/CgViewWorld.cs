/// <summary>Requests the contents of a rectangle of the world map.</summary>
public sealed class CgViewWorld() : Request<WorldView>(60)
{
    /// <summary>
    /// The longest side of a rectangle that the service answers in full, in grids. Of a larger one it answers only the middle.
    /// </summary>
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
