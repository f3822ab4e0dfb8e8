using Cinderhold.Interpreter;

namespace Cinderhold;

// What native code may be handed in place of a script's function.
public partial class HotFixBinding
{
    public void RegisterDelegate(ScriptDomain domain)
    {
    }
}
