using Communication;

namespace Cinderhold;

/// <summary>The one way to the game connection. Until the scripts have set it, every call does nothing.</summary>
public class NetFacade
{
    private static NetFacade? _instance;

    private CommunicationManager? _communicationManager;

    public static NetFacade instance => _instance ??= new NetFacade();

    public static void ResetStatic() => _instance = null;

    public void SetCommunication(CommunicationManager? manager) => _communicationManager = manager;

    public void RegisterMessageHandler(string signature, ICommunicationMessageHandler handler) =>
        _communicationManager?.RegisterMessageHandler(signature, handler);

    public void UnregisterMessageHandler(string signature) => _communicationManager?.UnregisterMessageHandler(signature);
}
