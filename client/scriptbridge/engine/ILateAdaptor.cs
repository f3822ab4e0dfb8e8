using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>The native object of a script component. The engine creates it first; its script object is created afterwards.</summary>
public interface ILateAdaptor : ScriptAdaptorInstance
{
    /// <summary>Creates the script object.</summary>
    void Bind(ScriptType type);
}
