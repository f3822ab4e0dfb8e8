using System.Collections;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The player's own connection, from the login on. Chat packets travel on it.</summary>
public static class ServerLine
{
    private static GameConnection? _connection;

    /// <param name="address">Empty when there is no game server: the game is played alone.</param>
    public static void Open(string address, string userId, string token)
    {
        if (address == "" || _connection != null) return;
        _connection = new GameConnection(address, long.Parse(userId), token, null);
        NetFacade.instance.SetCommunication(_connection.Manager);
        new ChatBridge(_connection).Open();
        _connection.Connect();
        RoutineProvider.Instance.StartRoutine(KeepAlive(_connection));
    }

    private static IEnumerator KeepAlive(GameConnection connection)
    {
        while (!connection.IsRefused)
        {
            yield return new WaitRealSeconds(GameConnection.SecondsBetweenBeats);
            connection.Beat();
        }
    }
}
