namespace Cinderhold.Interpreter;

/// <summary>
/// The native object that represents a script object in native code. This is an interface, since adaptors derive from the native
/// base class.
/// </summary>
public interface ScriptAdaptorInstance
{
    /// <summary>The script object of this instance; null until it is bound.</summary>
    ScriptObject? ScriptObject { get; }
}
