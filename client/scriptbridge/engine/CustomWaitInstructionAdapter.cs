using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that a routine can yield to wait for a condition.</summary>
public class CustomWaitInstructionAdapter() : AdaptorFactory<Wait, CustomWaitInstructionAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : Wait, ScriptAdaptorInstance
    {
        private ForwardedMember mKeepsWaitingGet = new("get_KeepsWaiting") { IsOwn = true, IsOpen = true };

        public Adaptor(ScriptObject? instance = null) => ScriptObject = instance;

        public ScriptObject? ScriptObject { get; }

        public override bool KeepsWaiting => mKeepsWaitingGet.Ask(ScriptObject, out bool keepsWaiting) && keepsWaiting;
    }
}
