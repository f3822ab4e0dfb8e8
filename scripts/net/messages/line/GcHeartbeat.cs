/// <summary>The answer to a heartbeat. The client handles it before all other messages.</summary>
public sealed class GcHeartbeat() : GameMessage(5)
{
    /// <summary>The server's time in milliseconds since 1970.</summary>
    public long ServerTime;

    public override void Declare(Fields fields) => fields.Add(1, ref ServerTime);
}
