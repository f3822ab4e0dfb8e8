using Cinderhold.Interpreter;
using ZAD.Framework.Threading;

namespace Cinderhold;

/// <summary>Adaptor for script requests in a request queue.</summary>
public class IAsynchronousRequestAdapter() : AdaptorFactory<IAsynchronousRequest, IAsynchronousRequestAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IAsynchronousRequest
    {
        private ForwardedMember mTicketGet = new("get_Ticket") { IsOwn = true }, mTicketSet = new("set_Ticket");

        public int Ticket
        {
            get => mTicketGet.Ask(instance, out int ticket) ? ticket : 0;
            set => mTicketSet.Call(instance, value);
        }
    }
}
