using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for the script factory of messages. It is called on the thread that receives them.</summary>
public class IGameProtocolFactoryAdapter() : AdaptorFactory<IGameProtocolFactory, IGameProtocolFactoryAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IGameProtocolFactory
    {
        private ForwardedMember mCreateProtocol = new("CreateProtocol") { IsOpen = true };

        public IGameProtocol? CreateProtocol(int protocolCode) =>
            mCreateProtocol.Ask(instance, protocolCode, out IGameProtocol? protocol) ? protocol : null;
    }
}
