using Cinderhold.Interpreter;
using Communication;

namespace Cinderhold;

/// <summary>Adaptor for script classes that receive the messages without a handler.</summary>
public class ICommunicationMessageBroadcasterAdapter()
    : AdaptorFactory<ICommunicationMessageBroadcaster, ICommunicationMessageBroadcasterAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), ICommunicationMessageBroadcaster
    {
        private ForwardedMember mBroadcast = new("Broadcast");

        public void Broadcast(string messageSignature, object messageBody) => mBroadcast.Call(instance, messageSignature, messageBody);
    }
}
