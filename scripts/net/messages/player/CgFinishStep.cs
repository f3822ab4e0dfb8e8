/// <summary>Reports that a step of the opening is finished. Finished steps are never undone.</summary>
public sealed class CgFinishStep() : Request<PlayerState>(22)
{
    public int Step;

    public override void Declare(Fields fields) => fields.Add(1, ref Step);
}
