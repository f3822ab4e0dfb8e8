using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>The native half of a script class that only implements native interfaces.</summary>
public abstract class InterfaceAdaptor(ScriptObject? instance) : ScriptAdaptorInstance
{
    protected ScriptObject? instance = instance;

    public ScriptObject? ScriptObject
    {
        get => instance;
        set => instance = value;
    }
}
