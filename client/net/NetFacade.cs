using Communication;

namespace Cinderhold;

/// <summary>The client's access to the game connection. Until the scripts have set the connection, every call does nothing.</summary>
public class NetFacade
{
    private static NetFacade? _instance;

    private CommunicationManager? _communicationManager;

    public static NetFacade instance => _instance ??= new NetFacade();

    /// <summary>Whether the client is connected to the game server.</summary>
    public bool IsConnected => _communicationManager?.IsConnect() == true;

    /// <summary>Whether a game connection was set but is not connected.</summary>
    public bool IsBroken => _communicationManager != null && !IsConnected;

    public static void ResetStatic()
    {
        if (_instance?._communicationManager is { } manager)
        {
            manager.CloseConnection();
            manager.Dispose();
        }
        _instance = null;
    }

    public void SetCommunication(CommunicationManager? manager) => _communicationManager = manager;

    public void RegisterMessageHandler(string signature, ICommunicationMessageHandler handler) =>
        _communicationManager?.RegisterMessageHandler(signature, handler);

    public void UnregisterMessageHandler(string signature) => _communicationManager?.UnregisterMessageHandler(signature);

    /// <summary>Sends a message, and sends it again if the connection breaks before the server received it.</summary>
    public void SendMessage(object message) => SendMessageWithExtraParam(message, withoutOrderId: false, addCache: true);

    public void SendMessageWithExtraParam(object message, bool withoutOrderId, bool addCache) =>
        _communicationManager?.SendMessage(message, withoutOrderId, addCache);

    /// <summary>Drops the reference to the connection without closing it.</summary>
    public void Dispose()
    {
        _communicationManager = null;
        _instance = null;
    }
}
