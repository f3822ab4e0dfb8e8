/// <summary>A step of the opening is over. The opening never goes back.</summary>
public sealed class CgFinishStep() : Request<PlayerState>(22)
{
    public int Step;

    public override void Declare(Fields fields) => fields.Add(1, ref Step);
}
