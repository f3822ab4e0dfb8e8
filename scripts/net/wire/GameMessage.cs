/// <summary>A message of the game connection. Its class is its whole declaration, for the scripts and for the service.</summary>
/// <param name="code">1 to 19 the connection, 20 to 39 the player and the road, 40 to 59 the town, 60 to 79 the world, 80 to 89 alliances.</param>
public abstract class GameMessage(int code) : WireRecord
{
    public int Code => code;
}
