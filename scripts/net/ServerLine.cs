using System;
using System.Collections;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The player's own connection to the game service, from the login on. Chat packets travel on it too.</summary>
public static class ServerLine
{
    private static GameConnection? _connection;

    /// <summary>Answers in place of the game service, where screens run without a game around them: in scenes and tests.</summary>
    public static Func<Request, WireRecord>? StandIn;

    public static void Open(string address, string userId, string token)
    {
        if (_connection != null) return;
        _connection = new GameConnection(address, long.Parse(userId), token, null);
        NetFacade.instance.SetCommunication(_connection.Manager);
        new ChatBridge(_connection).Open();
        _connection.Connect();
        RoutineProvider.Instance.StartRoutine(KeepAlive(_connection));
    }

    /// <summary>Sends a request. Exactly one of the two callbacks is called, however long the connection is down.</summary>
    /// <param name="refused">Called after the player was shown the reason.</param>
    public static void Ask<TAnswer>(Request<TAnswer> request, Action<TAnswer> answered, Action? refused = null) where TAnswer : WireRecord, new()
    {
        if (StandIn != null)
        {
            var answer = (TAnswer)StandIn(request);
            Timers.Start(() => answered(answer));
            return;
        }
        _connection!.Ask(request, answered, reason =>
        {
            Toast.Say(reason);
            refused?.Invoke();
        });
    }

    private static IEnumerator KeepAlive(GameConnection connection)
    {
        bool isAway = false;
        while (!connection.IsRefused)
        {
            yield return new WaitRealSeconds(GameConnection.SecondsBetweenBeats);
            // A connection that is back before the next heartbeat gets no toast.
            if (!connection.IsIn) Toast.Say("line_reconnecting");
            else if (isAway) Toast.Say("line_back");
            isAway = !connection.IsIn;
            connection.Beat();
        }
        Toast.Say("line_refused");
        yield return new WaitRealSeconds(GameConnection.SecondsBetweenBeats);
        MainReloadManager.ReloadGame();
    }
}
