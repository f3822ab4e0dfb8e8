/// <summary>Marks where the client resumes after a login. The server ignores earlier numbered messages, which are sent again.</summary>
public sealed class CgResume() : GameMessage(3);
