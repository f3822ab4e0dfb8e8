/// <summary>Begins a new building, or builds a piece of road.</summary>
public sealed class CgBuild() : Request<Town>(41)
{
    public string Group = "";
    public int X;
    public int Y;

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref Group);
        fields.Add(2, ref X);
        fields.Add(3, ref Y);
    }
}
