using Communication;

namespace Cinderhold;

/// <summary>The one way to the game connection. Until the scripts have set it, every call does nothing.</summary>
public class NetFacade
{
    private static NetFacade? _instance;

    private CommunicationManager? _communicationManager;

    public static NetFacade instance => _instance ??= new NetFacade();

    /// <summary>True while the line to the game server stands.</summary>
    public bool IsConnected => _communicationManager?.IsConnect() == true;

    /// <summary>True if there is a game connection and its line is down.</summary>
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

    /// <summary>Sends a message that is sent again when the line breaks before it arrives.</summary>
    public void SendMessage(object message) => SendMessageWithExtraParam(message, withoutOrderId: false, addCache: true);

    public void SendMessageWithExtraParam(object message, bool withoutOrderId, bool addCache) =>
        _communicationManager?.SendMessage(message, withoutOrderId, addCache);

    /// <summary>Forgets the connection without closing it.</summary>
    public void Dispose()
    {
        _communicationManager = null;
        _instance = null;
    }
}
