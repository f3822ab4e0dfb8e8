/// <summary>The server's answer to a login: whether the session is resumed, and which message of the client arrived last.</summary>
public sealed class GcLogin() : GameMessage(2)
{
    public bool IsAccepted;

    /// <summary>False when the server no longer has all the messages that the client has missed.</summary>
    public bool IsComplete;

    /// <summary>The last numbered message that arrived; -1 when none did.</summary>
    public int OrderId = -1;

    /// <summary>The server did not know the session: it is the first login, or the server was started anew.</summary>
    public bool IsNewSession;

    /// <summary>Milliseconds since 1970.</summary>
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
