namespace Communication;

/// <summary>Takes the messages that no handler is registered for.</summary>
public interface ICommunicationMessageBroadcaster
{
    void Broadcast(string messageSignature, object messageBody);
}
