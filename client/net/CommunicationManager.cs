namespace Communication;

/// <summary>The main thread's side of the game connection.</summary>
public class CommunicationManager(ICommunicationMessageHandlerRegistry messageHandlerRegistry)
{
    public void RegisterMessageHandler(string signature, ICommunicationMessageHandler handler) =>
        messageHandlerRegistry.RegistMessageHandler(signature, handler);

    public void UnregisterMessageHandler(string signature) => messageHandlerRegistry.UnRegistMessageHandler(signature);
}
