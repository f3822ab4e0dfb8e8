using System;

namespace Cinderhold.Interpreter;

/// <summary>A script that cannot be loaded or run: damaged, not allowed what it wants, or called the wrong way.</summary>
public sealed class ScriptException : Exception
{
    public ScriptException(string message) : base(message)
    {
    }

    public ScriptException(string message, Exception inner) : base(message, inner)
    {
    }
}
