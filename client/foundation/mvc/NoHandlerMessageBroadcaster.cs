using Communication;

namespace Cinderhold;

/// <summary>Turns a server message that nobody handles into a notification.</summary>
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
