/// <summary>Shows the server that the player is still there.</summary>
public sealed class CgHeartbeat() : GameMessage(4);
