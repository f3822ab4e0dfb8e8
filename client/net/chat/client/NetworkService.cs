using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using GameBase;

namespace Cinderhold;

/// <summary>Updates the chat client every frame.</summary>
public class NetworkService : Component
{
    private static NetworkService? _instance;

    private readonly List<NetClient> clients = [];

    /// <summary>Raised every frame after the clients were updated, with the seconds since the last frame.</summary>
    public static event Action<float>? Heartbeat;

    public static NetworkService instance
    {
        get
        {
            if (_instance == null) _instance = Scenes.FindFirst<NetworkService>();
            if (_instance == null) _instance = new SceneObject(nameof(NetworkService)).AddComponent<NetworkService>();
            return _instance!;
        }
    }

    /// <summary>The client that <see cref="ChatSocket"/> uses.</summary>
    public static NetClient? ChatClient => ChatSocket.instance.client;

    /// <summary>Creates the client, or returns the existing one whatever its id, since there is only one.</summary>
    public static NetClient CreateClient(int id)
    {
        var clients = instance.clients;
        if (clients.Count > 0) return clients[0];
        var client = new NetClient { id = id };
        client.socketClient!.Init(id);
        clients.Add(client);
        return client;
    }

    public static void RemoveClient(NetClient client) => instance.clients.Remove(client);

    public static void ResetStatic() => (_instance, Heartbeat) = (null, null);

    private void OnFrame()
    {
        foreach (var client in clients.ToArray()) client.Update(false);
        Heartbeat?.Invoke(Time.DeltaTime);
    }

    private void OnObjectDestroyed()
    {
        foreach (var client in clients) client.OnDestroy();
        clients.Clear();
    }
}
