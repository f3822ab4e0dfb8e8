using Cinderhold.Interpreter;
using Communication;

namespace Cinderhold;

/// <summary>Adaptor for script classes that handle messages of the game server.</summary>
public class ICommunicationMessageHandlerAdapter()
    : AdaptorFactory<ICommunicationMessageHandler, ICommunicationMessageHandlerAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), ICommunicationMessageHandler
    {
        private ForwardedMember mHandleMessage = new("HandleMessage") { IsOpen = true };

        public void HandleMessage(object message, long responseTime) => mHandleMessage.Call(instance, message, responseTime);
    }
}
