/// <summary>
/// The first message on a connection: the player's id and token, and the number of the last message that the client has received.
/// </summary>
public sealed class CgLogin() : GameMessage(1)
{
    public long UserId;
    public string Token = "";

    /// <summary>The session's id. It stays the same across reconnections.</summary>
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
