using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>The native half of a script component: the engine makes it, and its script object comes after it.</summary>
public interface ILateAdaptor : ScriptAdaptorInstance
{
    /// <summary>Makes the script object.</summary>
    void Bind(ScriptType type);
}
