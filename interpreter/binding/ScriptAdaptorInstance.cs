namespace Cinderhold.Interpreter;

/// <summary>
/// The native half of a script object. An interface, since the adaptors' instance classes derive from the native class.
/// </summary>
public interface ScriptAdaptorInstance
{
    /// <summary>The script object behind this instance; null until one is bound.</summary>
    ScriptObject? ScriptObject { get; }
}
