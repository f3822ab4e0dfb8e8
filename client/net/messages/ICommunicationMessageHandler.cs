namespace Communication;

/// <summary>Receives the messages of its registered signatures on the main thread.</summary>
public interface ICommunicationMessageHandler
{
    void HandleMessage(object message, long responseTime);
}
