namespace Communication;

/// <summary>Maps the signatures of messages to their handlers.</summary>
public interface ICommunicationMessageHandlerRegistry
{
    void RegistMessageHandler(string signatrue, ICommunicationMessageHandler handler);
    void UnRegistMessageHandler(string signature);
    ICommunicationMessageHandler? GetMessageHandler(string signature);
    void Reset();
}
