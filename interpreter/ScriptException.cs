using System;

namespace Cinderhold.Interpreter;

/// <summary>
/// Thrown when a script cannot be loaded or run, because it is damaged, uses forbidden members or is called incorrectly.
/// </summary>
public sealed class ScriptException : Exception
{
    public ScriptException(string message) : base(message)
    {
    }

    public ScriptException(string message, Exception inner) : base(message, inner)
    {
    }
}
