using Cinderhold.Interpreter;
using Ketch.Interfaces;
using Ketch.Patterns;

namespace Cinderhold;

/// <summary>Adaptor for script commands.</summary>
public class CodCommandAdapter() : AdaptorFactory<BaseCommand, CodCommandAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : BaseCommand, ScriptAdaptorInstance
    {
        private readonly ScriptObject? instance;
        private ForwardedMember mExecute = new("Execute");

        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        public override void Execute(INotification notification) => mExecute.Call(instance, notification);
    }
}
