/// <summary>The base of all messages of the game connection. The scripts and the service share these classes.</summary>
/// <param name="code">The message's code: 1 to 19 for the connection, 20 to 39 for the player and the road, 40 to 59 for the town,
/// 60 to 79 for the world, 80 to 89 for alliances.</param>
public abstract class GameMessage(int code) : WireRecord
{
    public int Code => code;
}
