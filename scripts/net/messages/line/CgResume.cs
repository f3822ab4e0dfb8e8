/// <summary>
/// Sent after a login, before any numbered message is sent again. The server ignores numbered messages that arrive earlier.
/// </summary>
public sealed class CgResume() : GameMessage(3);
