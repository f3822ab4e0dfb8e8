namespace Communication;

/// <summary>Knows who handles the messages of which signature.</summary>
public interface ICommunicationMessageHandlerRegistry
{
    void RegistMessageHandler(string signatrue, ICommunicationMessageHandler handler);
    void UnRegistMessageHandler(string signature);
    ICommunicationMessageHandler? GetMessageHandler(string signature);
    void Reset();
}
