using Communication;

namespace Cinderhold;

/// <summary>Sends a server message without a handler as a notification.</summary>
public class NoHandlerMessageBroadcaster : ICommunicationMessageBroadcaster
{
    private bool _enable = true;

    public bool enable
    {
        get => _enable;
        set => _enable = value;
    }

    public void Broadcast(string messageSignature, object messageBody)
    {
        if (_enable) ApplicationFacade.instance.SendNotification(messageSignature, messageBody);
    }
}
