using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Base class of the native objects of script classes that only implement native interfaces.</summary>
public abstract class InterfaceAdaptor(ScriptObject? instance) : ScriptAdaptorInstance
{
    protected ScriptObject? instance = instance;

    public ScriptObject? ScriptObject
    {
        get => instance;
        set => instance = value;
    }
}
