using System;

namespace Cinderhold.Interpreter;

/// <summary>
/// The native object that represents a script object in native code. This is an interface, since adaptors derive from the native
/// base class.
/// </summary>
public interface ScriptAdaptorInstance : IComparable
{
    /// <summary>The script object of this instance; null until it is bound.</summary>
    ScriptObject? ScriptObject { get; }

    // Native collections of script objects with adaptors compare these instances.
    int IComparable.CompareTo(object? other)
    {
        IComparable script = ScriptObject ?? throw new InvalidOperationException("the adaptor instance has no script object yet");
        return script.CompareTo(other);
    }
}
