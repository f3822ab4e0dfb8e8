/// <summary>
/// The server's answer to a login: whether the session is resumed, and the last message that it has received from the client.
/// </summary>
public sealed class GcLogin() : GameMessage(2)
{
    public bool IsAccepted;

    /// <summary>Whether the server can still send all the messages that the client has missed.</summary>
    public bool IsComplete;

    /// <summary>The number of the last message that the server has received; -1 for none.</summary>
    public int OrderId = -1;

    /// <summary>Whether the server did not know the session, because this is the first login or the server was restarted.</summary>
    public bool IsNewSession;

    /// <summary>The server's time in milliseconds since 1970.</summary>
    public long ServerTime;

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref IsAccepted);
        fields.Add(2, ref IsComplete);
        fields.Add(3, ref OrderId);
        fields.Add(4, ref IsNewSession);
        fields.Add(5, ref ServerTime);
    }
}
