namespace Communication;

/// <summary>Takes the messages of the signatures it is registered for, on the main thread.</summary>
public interface ICommunicationMessageHandler
{
    void HandleMessage(object message, long responseTime);
}
