/// <summary>The first message on a line: who the player is, and the last numbered message that he has heard.</summary>
public sealed class CgLogin() : GameMessage(1)
{
    public long UserId;
    public string Token = "";

    /// <summary>The same as long as this game runs, whatever happens to the line.</summary>
    public string Session = "";
    public int ServerSequence;

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref UserId);
        fields.Add(2, ref Token);
        fields.Add(3, ref Session);
        fields.Add(4, ref ServerSequence);
    }
}
