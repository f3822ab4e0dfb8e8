/// <summary>The answer to a heartbeat. The client hands out messages of this code before all others.</summary>
public sealed class GcHeartbeat() : GameMessage(5)
{
    /// <summary>Milliseconds since 1970.</summary>
    public long ServerTime;

    public override void Declare(Fields fields) => fields.Add(1, ref ServerTime);
}
