namespace Communication;

/// <summary>Receives the messages for which no handler is registered.</summary>
public interface ICommunicationMessageBroadcaster
{
    void Broadcast(string messageSignature, object messageBody);
}
