/// <summary>Keeps the connection alive; the server answers with its time.</summary>
public sealed class CgHeartbeat() : GameMessage(4);
