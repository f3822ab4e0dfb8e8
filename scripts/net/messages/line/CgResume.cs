/// <summary>What follows goes on where the server last heard the client; numbered messages before it on this line come again.</summary>
public sealed class CgResume() : GameMessage(3);
